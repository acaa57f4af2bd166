/*
 * Holds the wording that differs between the three care sections, so that one set of screens can
 * serve them all. A screen passes its section to the lookup and gets English strings back, which
 * it still has to put through the translator before showing them.
 */
import { trk } from '#/i18n/tr'

/**
 * A new section goes here, in the list below and in the word table. The compiler insists on the
 * table entry, but not on the one in the list.
 */
export type CareSection = 'dental' | 'physio' | 'vet'
export const CARE_SECTIONS: readonly CareSection[] = ['dental', 'physio', 'vet']

interface SectionWords {
  plans: string
  sub: string
  due: string
  /** Whoever comes, and pays. */
  patient: string
  visits: string
  empty: string
}

const WORDS: Readonly<Record<CareSection, SectionWords>> = {
  dental: {
    plans: trk('Dental plans'),
    sub: trk('Treatment plans, visits due and procedures'),
    due: trk('Visits due'),
    patient: trk('Patient'),
    visits: trk('Visits'),
    empty: trk('No dental plans yet'),
  },
  physio: {
    plans: trk('Therapy plans'),
    sub: trk('Therapy plans, sessions due and procedures'),
    due: trk('Sessions due'),
    patient: trk('Patient'),
    visits: trk('Sessions'),
    empty: trk('No therapy plans yet'),
  },
  vet: {
    plans: trk('Animal plans'),
    sub: trk('Animals, treatment plans, visits due and procedures'),
    due: trk('Visits due'),
    patient: trk('Owner'),
    visits: trk('Visits'),
    empty: trk('No animal plans yet'),
  },
}

/** What a clinic calls its things, in English. */
export const words = (section: CareSection): SectionWords => WORDS[section]
