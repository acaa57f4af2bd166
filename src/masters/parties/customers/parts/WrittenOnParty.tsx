import { trf } from '#/i18n/tr'
import { getContact } from '#/masters/parties/client'
import { Card } from '#/ui/compact/Card'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'

/** What came with a customer from the shop's old list, and the phone itself does not keep. */
export function WrittenOnParty({ serverId, name }: { serverId: string; name: string }) {
  const { data } = useLoad(() => getContact(serverId), [serverId])
  const { legalName, notes } = data ?? {}
  const isNamed = Boolean(legalName) && legalName !== name
  if (!isNamed && !notes) return null
  return (
    <Card style={{ gap: 10 }}>
      {isNamed && <Words>{trf('Registered name: {0}', legalName ?? '')}</Words>}
      {notes ? <Words>{notes}</Words> : null}
    </Card>
  )
}
