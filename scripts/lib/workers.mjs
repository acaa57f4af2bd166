import { availableParallelism, totalmem } from 'node:os'

const GB = 2 ** 30

/** A container sees all the memory of its machine, and may take less. */
const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity)

/** So many processes do one job at once: each takes a gigabyte at most, and two are for the rest. */
export const WORKERS = Math.max(1, Math.min(availableParallelism(), Math.floor(memory / GB) - 2))
