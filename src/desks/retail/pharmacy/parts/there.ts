import { DASH } from '../rules/registerCells'

/** The cell of a register, unless there is nothing in it: a line of a list leaves it out. */
export const there = (cell: string): string | false => cell !== DASH && cell
