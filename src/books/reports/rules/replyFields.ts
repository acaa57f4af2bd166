import { indiaClock } from '#/billing/indiaDay'
import type { Cell } from './reportTable'

/** A block of a server's reply. What is missing in it leaves a cell empty, and the table is still drawn. */
export type Block = Readonly<Record<string, unknown>>

export const blockOf = (value: unknown): Block =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Block) : {}

export const blocksOf = (value: unknown): readonly Block[] =>
  Array.isArray(value) ? value.map(blockOf) : []

export const figureOf = (value: unknown): number | null =>
  typeof value === 'number' && Number.isFinite(value) ? value : null

export const textOr = <Missing extends Cell>(value: unknown, missing: Missing): string | Missing =>
  typeof value === 'string' ? value : missing

/** The day of a date or a moment. */
export const dayOr = <Missing extends Cell>(value: unknown, missing: Missing): string | Missing =>
  typeof value === 'string' ? value.slice(0, 10) : missing

/** The time of day of a moment, in India. */
export const clockOr = <Missing extends Cell>(value: unknown, missing: Missing): string | Missing =>
  typeof value === 'string' && !Number.isNaN(Date.parse(value)) ? indiaClock(value) : missing
