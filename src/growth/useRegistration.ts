import { useEffect, useState } from 'react'
import { forgetWithShop } from '../store/owner/shopMemory'
import { useConnection } from '../store/useConnection'
import { messagingChannels } from './client'
import {
  ALL_OFF,
  parseRegistration,
  type RegistrationFamily,
  type RegistrationFlags,
} from './rules/registration'

const FRESH_MS = 300_000

let copy: { at: number; flags: RegistrationFlags } | null = null
/** Counts the shops, so that a late answer of the last one is not kept for the next. */
let shops = 0

forgetWithShop(() => {
  copy = null
  shops++
})

/** Which services are open for the shop. What cannot be read counts as last known, or as not open. */
export async function registrationFlags(): Promise<RegistrationFlags> {
  if (copy && Date.now() - copy.at < FRESH_MS) return copy.flags
  const shop = shops
  try {
    const flags = parseRegistration((await messagingChannels()).registration)
    if (shop === shops) copy = { at: Date.now(), flags }
    return flags
  } catch {
    return copy?.flags ?? ALL_OFF
  }
}

export interface RegistrationState {
  flags: RegistrationFlags
  /** An answer has come, if only that nothing could be read. */
  known: boolean
}

export function useRegistrationFlags(): RegistrationState {
  const { online } = useConnection()
  const [state, setState] = useState<RegistrationState>({ flags: ALL_OFF, known: false })
  useEffect(() => {
    let isShown = true
    void registrationFlags().then((flags) => {
      if (isShown) setState({ flags, known: true })
    })
    return () => {
      isShown = false
    }
  }, [online])
  return state
}

export const useRegistration = (family: RegistrationFamily): boolean =>
  useRegistrationFlags().flags[family]
