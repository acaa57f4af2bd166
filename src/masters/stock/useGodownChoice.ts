import { useCallback, useEffect, useMemo, useState } from 'react'
import { database } from '../../store/database'
import { useConnection } from '../../store/useConnection'
import { isValueObject } from '../../trade/rules/cleanTradeFields'
import { type Godown, listGodowns } from './client'

const LIST_KEY = 'godowns_active_v1'

type Place = Pick<Godown, 'id' | 'name' | 'isDefault'>

/** Where goods leave from or arrive in. */
export interface GodownChoice {
  godowns: readonly Place[]
  choice: string | undefined
  setChoice: (id: string) => void
  /** To send; a shop with one godown sends none. */
  godownId: string | undefined
}

/** Screens keep choices of their own, but for those that share the empty key. */
export const godownChoiceKey = (screen = ''): string =>
  screen ? `godown_choice_v1_${screen}` : 'godown_choice_v1'

const keep = (key: string, value: unknown): Promise<void> =>
  database.kv.set(key, JSON.stringify(value)).catch(() => undefined)

async function kept(key: string): Promise<unknown> {
  try {
    return JSON.parse((await database.kv.get(key)) || 'null')
  } catch {
    return null
  }
}

const isPlace = (value: unknown): value is Place =>
  isValueObject(value) && typeof value['id'] === 'string' && typeof value['name'] === 'string'

async function activeGodowns(online: boolean): Promise<readonly Place[]> {
  if (online) {
    try {
      const { godowns } = await listGodowns()
      const active = godowns
        .filter(({ isActive }) => isActive)
        .map(({ id, name, isDefault }) => ({ id, name, isDefault }))
      await keep(LIST_KEY, active)
      return active
    } catch {
      // The list that was read last answers.
    }
  }
  const list = await kept(LIST_KEY)
  return Array.isArray(list) ? list.filter(isPlace) : []
}

export function useGodownChoice(screen = ''): GodownChoice {
  const { online } = useConnection()
  const key = godownChoiceKey(screen)
  const [godowns, setGodowns] = useState<readonly Place[]>([])
  const [choice, choose] = useState<string>()
  useEffect(() => {
    let isShown = true
    const read = async () => {
      const list = await activeGodowns(online)
      const before = await kept(key)
      if (!isShown) return
      const usual = list.find(({ id }) => id === before) ?? list.find((one) => one.isDefault)
      setGodowns(list)
      choose((usual ?? list[0])?.id)
    }
    void read()
    return () => {
      isShown = false
    }
  }, [online, key])

  const setChoice = useCallback(
    (id: string) => {
      choose(id)
      void keep(key, id)
    },
    [key],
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
