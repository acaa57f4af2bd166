import { useCallback, useMemo } from 'react'
import { database } from '#/store/database'
import { keptCopy } from '#/store/keptCopy'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { useLoad } from '#/ui/page/useLoad'
import { type Godown, listGodowns } from './client'

type Place = Pick<Godown, 'id' | 'name' | 'isDefault'>

/** Where goods leave from or arrive in. */
export interface GodownChoice {
  godowns: readonly Place[]
  choice: string | undefined
  setChoice: (id: string) => void
  /** To send; a shop with one godown sends none. */
  godownId: string | undefined
}

const isPlace = (value: unknown): value is Place =>
  isValueObject(value) && typeof value['id'] === 'string' && typeof value['name'] === 'string'

const activeGodowns = keptCopy<readonly Place[]>({
  key: 'godowns_active_v1',
  ask: async () =>
    (await listGodowns()).godowns
      .filter(({ isActive }) => isActive)
      .map(({ id, name, isDefault }) => ({ id, name, isDefault })),
  clean: (value) => (Array.isArray(value) ? value.filter(isPlace) : null),
})

const NONE: readonly Place[] = []

/** Screens keep choices of their own, but for those that share the empty key. */
export const godownChoiceKey = (screen = ''): string =>
  screen ? `godown_choice_v1_${screen}` : 'godown_choice_v1'

async function lastChoice(key: string, before?: string): Promise<unknown> {
  const { kv } = database
  const text = (await kv.get(key)) || (before && (await kv.get(godownChoiceKey(before))))
  return JSON.parse(text || 'null')
}

/** The place that was chosen on this phone, for whoever has no time to ask the server; undefined where nobody chose. */
export async function chosenGodown(screen: string): Promise<string | undefined> {
  const [last, places] = await Promise.all([
    lastChoice(godownChoiceKey(screen)),
    activeGodowns.kept(),
  ])
  // Somebody else has just signed in: no sale waits for the list, and the next one has it.
  if (last && !places) void activeGodowns.freshen()
  return places?.find(({ id }) => id === last)?.id
}

/**
 * @param before the screen whose choice counts until somebody chooses on this one. Goods that leave do so from the shop in
 * which the till stands; those that are bought may go on arriving in the warehouse behind it.
 */
export function useGodownChoice(screen = '', before?: 'till'): GodownChoice {
  const key = godownChoiceKey(screen)
  const godowns = activeGodowns.useCopy() ?? NONE
  const { data: last, loading, setData: choose } = useLoad(() => lastChoice(key, before), [key])
  // A choice made in another shop names none of these.
  const usual =
    godowns.find(({ id }) => id === last) ?? godowns.find((one) => one.isDefault) ?? godowns[0]
  const choice = loading && last === undefined ? undefined : usual?.id

  const setChoice = useCallback(
    (id: string) => {
      choose(id)
      void database.kv.set(key, JSON.stringify(id)).catch(() => undefined)
    },
    [choose, key],
  )
  return useMemo(
    () => ({
      godowns,
      choice,
      setChoice,
      godownId: godowns.length > 1 ? choice : undefined,
    }),
    [godowns, choice, setChoice],
  )
}
