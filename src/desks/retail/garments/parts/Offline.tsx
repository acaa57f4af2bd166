import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Note } from '#/ui/page/Note'

/** Nothing of the wholesale desk is kept on the phone. */
export function Offline() {
  const { online } = useConnection()
  return online ? null : (
    <Note tone="warning">{tr('You are offline — this needs the internet.')}</Note>
  )
}
