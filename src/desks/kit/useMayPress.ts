import { isQueuedWrite } from '#/net/keep/paths'
import { useConnection } from '#/store/useConnection'

/** Whether a write can be made now: on the server, or kept on this phone until there is a connection. */
export function useMayPress(sends: string): { mayPress: boolean; online: boolean } {
  const { online } = useConnection()
  const [method = '', path = ''] = sends.split(' ')
  return { online, mayPress: online || isQueuedWrite(method, path) }
}
