import { kindOf } from '#/billing/gstQuestions'

interface Shelved {
  hsnCode?: string | null | undefined
  tradeFields?: Readonly<Record<string, unknown>> | null | undefined
}

/** Dishes and work that are kept as items never come in, unless the shop says of one that it keeps stock of it. */
export const liesOnShelf = ({ hsnCode, tradeFields }: Shelved): boolean =>
  kindOf(hsnCode ?? '') === 'HSN' || tradeFields?.['tracksStock'] === true
