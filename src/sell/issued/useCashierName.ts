import { isRecord } from '#/net/isRecord'
import { listPosStaff } from '#/sell/till/client'
import { keptCopy } from '#/store/keptCopy'

type Names = Readonly<Record<string, string>>

const names = keptCopy<Names>({
  key: 'counter_names_v1',
  // What their PINs could be checked by stays where the till keeps it.
  ask: async () => Object.fromEntries((await listPosStaff()).map(({ id, name }) => [id, name])),
  clean: (value) =>
    isRecord(value) && Object.values(value).every((name) => typeof name === 'string')
      ? (value as Names)
      : null,
  freshMs: 60_000,
})

/** Who stood at the counter when a bill was made there: a till's people share its account. */
export const useCashierName = (staffId: string | undefined): string | null =>
  names.useCopy(staffId !== undefined)?.[staffId ?? ''] ?? null
