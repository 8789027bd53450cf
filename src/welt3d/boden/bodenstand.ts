/** Die Ausgabe steigt, sobald die Seite das Land genauer kennt: Wer seine Höhe nur einmal fragt, fragt dann neu. */
export const bodenstand = { ausgabe: 0 };
