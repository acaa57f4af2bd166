import { useLoad } from '#/ui/page/useLoad'
import { getTrustSettings } from '../client'

/** Whether the shop wants a reason for each change of a finished bill or note. */
export const useAsksWhy = (): boolean => useLoad(getTrustSettings).data?.requireEditReason === true
