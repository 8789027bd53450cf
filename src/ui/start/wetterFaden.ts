/*
 * Computes once on loading and posts the result without being asked.
 */
import { rechneVerteilungen } from "../../lauf/wetter";

postMessage(rechneVerteilungen());
