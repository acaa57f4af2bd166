import { keptCopy } from '../store/keptCopy'
import { useLoad } from '../ui/page/useLoad'
import { messagingChannels } from './client'
import {
  ALL_OFF,
  parseRegistration,
  type RegistrationFamily,
  type RegistrationFlags,
} from './rules/registration'

/** Which services are open for the shop. They are not worth a restart: without a connection none works. */
const services = keptCopy<RegistrationFlags>({
  key: null,
  ask: async () => (await messagingChannels()).registration,
  clean: parseRegistration,
  freshMs: 300_000,
})

/** What cannot be read counts as last known, or as not open. */
export const registrationFlags = async (): Promise<RegistrationFlags> =>
  (await services.freshen()) ?? ALL_OFF

export interface RegistrationState {
  flags: RegistrationFlags
  /** An answer has come, if only that nothing could be read. */
  known: boolean
}

export function useRegistrationFlags(): RegistrationState {
  const { data } = useLoad(registrationFlags)
  return { flags: data ?? ALL_OFF, known: data !== undefined }
}

export const useRegistration = (family: RegistrationFamily): boolean =>
  useRegistrationFlags().flags[family]
