import { trk } from '#/i18n/tr'

interface FieldKind {
  /** To be translated. */
  name: string
  keyboard: 'default' | 'decimal-pad' | 'numbers-and-punctuation'
  longest: number
  /** What stays of a typed text. */
  keep: (text: string) => string
}

const KINDS: Readonly<Partial<Record<string, FieldKind>>> = {
  TEXT: { name: trk('Text'), keyboard: 'default', longest: 200, keep: (text) => text },
  NUMBER: {
    name: trk('Number'),
    keyboard: 'decimal-pad',
    longest: 200,
    keep: (text) => text.replace(/[^\d.]/g, ''),
  },
  DATE: {
    name: trk('Date'),
    keyboard: 'numbers-and-punctuation',
    longest: 10,
    keep: (text) => text.replace(/[^\d-]/g, ''),
  },
}

/** A later server may know types that this application does not: their text is kept as it is. */
export const fieldKind = (type: string): FieldKind =>
  KINDS[type] ?? {
    name: type,
    keyboard: 'numbers-and-punctuation',
    longest: 200,
    keep: (text) => text,
  }

export const isDateText = (text: string | undefined): boolean =>
  /^(\d{4}-\d{2}-\d{2})?$/.test((text ?? '').trim())

interface FieldDef {
  id: string
  fieldType: string
}

/** Whether every date box is empty or holds a date. */
export const fieldValuesOk = (
  values: Readonly<Record<string, string>>,
  defs: readonly FieldDef[],
): boolean => defs.every(({ id, fieldType }) => fieldType !== 'DATE' || isDateText(values[id]))
