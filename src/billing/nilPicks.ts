/*
 * Ties a nil-rated answer to the picks that must come before it, and finds the listed drug that an
 * item's name contains. Answers are matched by their variant; names and drugs are compared once
 * both are cut down to lower-case letters and digits. The drug keys are worked out a single time,
 * when the module loads, and each lookup then scans them.
 */
import { trk } from '../i18n/tr'
import type { GstAnswerOption } from './rateBook'

/** The drugs named in Annexure I of Notification 10/2025, which are nil-rated; never translated. */
export const ANNEXURE_I_DRUGS: readonly string[] = [
  'Gene Therapy',
  'Agalsidase Beta',
  'Imiglucerase',
  'Eptacog alfa activated recombinant coagulation factor VIIa',
  'Onasemnogene abeparvovec',
  'Asciminib',
  'Mepolizumab',
  'Pegylated Liposomal Irinotecan',
  'Daratumumab',
  'Daratumumab subcutaneous',
  'Teclistamab',
  'Amivantamab',
  'Alectinib',
  'Risdiplam',
  'Obinutuzumab',
  'Polatuzumab vedotin',
  'Entrectinib',
  'Atezolizumab',
  'Spesolimab',
  'Velaglucerase Alpha',
  'Agalsidase Alfa',
  'Rurioctocog Alpha Pegol',
  'Idursulphatase',
  'Alglucosidase Alfa',
  'Laronidase',
  'Olipudase Alfa',
  'Tepotinib',
  'Avelumab',
  'Emicizumab',
  'Belumosudil',
  'Miglustat',
  'Velmanase Alfa',
  'Alirocumab',
  'Evolocumab',
  'Cystamine Bitartrate',
  'CI-Inhibitor injection',
  'Inclisiran',
]

export const NIL_BLOOD = trk(
  'Human blood and its components (whole blood, plasma, red cells, platelets)',
)
export const NIL_CONTRACEPTIVE = trk(
  'Contraceptive (oral or emergency pill, chemical contraceptive, device)',
)

/** What must be picked before a nil answer may be chosen, by the answer's variant. */
export const NIL_PICK_LISTS: Readonly<Record<string, readonly string[]>> = {
  lifesaving: ANNEXURE_I_DRUGS,
  blood_nil: [NIL_BLOOD],
  contraceptive_nil: [NIL_CONTRACEPTIVE],
}

/**
 * Returns the first option with a pick list. `Object.hasOwn` keeps inherited names such as
 * 'toString' from passing as variants.
 */
export const nilPickOption = (options: readonly GstAnswerOption[]): GstAnswerOption | null =>
  options.find(({ variant }) => Object.hasOwn(NIL_PICK_LISTS, variant)) ?? null

/**
 * "Risdiplam 60mg" becomes "risdiplam60mg", so spaces, hyphens and case cannot hide a match.
 */
const keyOf = (text: string): string => text.toLowerCase().replace(/[^a-z0-9]+/g, '')

const DRUG_KEYS = ANNEXURE_I_DRUGS.map((drug) => ({ drug, key: keyOf(drug) }))

/** The listed drug that an item's name names; the longer of two that fit. */
export function annexureMatch(name: string | null | undefined): string | null {
  const key = keyOf(name ?? '')
  if (key.length < 4) return null
  let best: { drug: string; key: string } | null = null
  for (const entry of DRUG_KEYS) {
    // "Daratumumab Subcutaneous 1800" contains two listed keys; the longer wins wherever it stands
    // in the list, and on equal length the earlier one stays.
    if (key.includes(entry.key) && entry.key.length > (best?.key.length ?? 0)) best = entry
  }
  return best?.drug ?? null
}

/**
 * Dots and spaces are dropped before the test, so "3004.90" counts as well as "3004"; null gives
 * false.
 */
export const isMedicineHsn = (code: string | null | undefined): boolean =>
  /^300[34]/.test((code ?? '').replace(/\D/g, ''))
