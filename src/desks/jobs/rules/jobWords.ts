/*
 * Chooses what the boxes of a job are called, by the job's kind if it has one and otherwise by the
 * shop's trade. Tables hold the words, and a key that they lack gets a general set. All texts are
 * English keys marked with `trk`, for the caller to translate.
 */
import { trk } from '#/i18n/tr'
import type { JobKind } from './kindsFor'

/** What the boxes of a job are called. */
export interface JobWords {
  item: string
  serial: string
  problem: string
  accessories: string
  technician: string
}

/**
 * Also a marker: `wordsOf` recognises the repair trades by this very `problem` text. A trade given
 * its own `problem` keeps its own `accessories` too.
 */
const OF_REPAIRS = { problem: trk('What is wrong'), accessories: trk('Left with it') }

const ANY: JobWords = {
  ...OF_REPAIRS,
  item: trk('Item'),
  serial: trk('Serial no.'),
  technician: trk('Technician'),
}

const WORDS: Readonly<Partial<Record<string, JobWords>>> = {
  automobile: {
    ...OF_REPAIRS,
    item: trk('Vehicle'),
    serial: trk('Vehicle no.'),
    technician: trk('Mechanic'),
  },
  retail: {
    ...OF_REPAIRS,
    item: trk('Device'),
    serial: trk('IMEI / serial no.'),
    technician: trk('Technician'),
  },
  garments: {
    item: trk('Garment'),
    serial: trk('Slip or tag no.'),
    problem: trk('What to stitch or alter'),
    accessories: trk('Cloth received'),
    technician: trk('Tailor'),
  },
  events: {
    item: trk('Event'),
    serial: trk('Reference no.'),
    problem: trk('Programme and menu'),
    accessories: trk('Package'),
    technician: trk('Event manager'),
  },
  other: {
    item: trk('Job'),
    serial: trk('Reference no.'),
    problem: trk('Details'),
    accessories: trk('Left with us'),
    technician: trk('Done by'),
  },
}

/**
 * An unlisted key, such as 'services' or '', gets the general words.
 */
export const jobWords = (key: string): JobWords => WORDS[key] ?? ANY

/**
 * These are keys of `WORDS`; a print job borrows the words of 'other'.
 */
const KEY_OF: Readonly<Record<JobKind, string>> = {
  EVENT: 'events',
  TAILOR: 'garments',
  PRINT: 'other',
}

/** The words of a shop for a job of a kind, in English. */
export function wordsOf(trade: string | null, kind: JobKind | null | undefined): JobWords {
  // The kind beats the trade. For 'automobile' without a kind, the repair texts are then replaced
  // by "Problem / work to do" and "Accessories left with it", while "Vehicle no." stays.
  const words = jobWords(kind ? KEY_OF[kind] : (trade ?? ''))
  if (words.problem !== OF_REPAIRS.problem) return words
  return {
    ...words,
    problem: trk('Problem / work to do'),
    accessories: trk('Accessories left with it'),
  }
}

const HINTS: Readonly<Partial<Record<string, string>>> = {
  automobile: trk('Vehicle (make and model)'),
  retail: trk('Device (brand and model)'),
  other: trk('Job handed in'),
}

/**
 * Here the trade comes first: EVENT gives "Event" under 'services', but "Job handed in" under
 * 'other'.
 */
export const itemHintOf = (trade: string | null, kind: JobKind | null | undefined): string =>
  HINTS[trade ?? ''] ?? (kind === 'EVENT' ? trk('Event') : trk('Item handed in'))
