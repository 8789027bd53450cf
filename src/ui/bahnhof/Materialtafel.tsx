/*
 * Shows a table of required goods with their weights and any shortfall.
 */
import { kiloText } from "./formate.ts";

interface Angaben {
  titel: string;
  posten: readonly { gut: string; kg: number; fehltKg?: number }[];
}

/** Was ein Bau oder ein Werkstück an Waren braucht, und was davon noch fehlt. */
export function Materialtafel({ titel, posten }: Angaben) {
  // One shortage is enough to give all rows the third column, so the table keeps its shape; rows
  // without a shortage get an empty cell. A missing fehltKg counts as 0.
  const fehltEtwas = posten.some(({ fehltKg = 0 }) => fehltKg > 0);
  return (
    <table className="material">
      <caption>{titel}</caption>
      <tbody>
        {posten.map(({ gut, kg, fehltKg = 0 }) => (
          <tr key={gut}>
            <th scope="row">{gut}</th>
            <td>{kiloText(kg)}</td>
            {fehltEtwas && <td className="hinweis-hindernis">{fehltKg > 0 && `fehlen ${kiloText(fehltKg)}`}</td>}
          </tr>
        ))}
      </tbody>
    </table>
  );
}
