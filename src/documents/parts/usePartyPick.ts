import { useEffect, useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pushed } from '#/sell/issued/pushed'
import type { Customer } from '#/store/records/Customer'
import type { PartyPick } from './partyPick'

/** Hands over a party of the phone once the server knows it, which a new one has to wait for. */
export function usePartyPick(
  open: boolean,
  onPicked: (party: PartyPick, record: Customer) => void,
) {
  const [sending, setSending] = useState(false)
  const isOpen = useRef(open)
  useEffect(() => {
    isOpen.current = open
  }, [open])

  async function pick(party: Customer): Promise<void> {
    const { name } = party
    let { serverId } = party
    if (!serverId) {
      setSending(true)
      serverId = await pushed('party', party.id)
      setSending(false)
      // Whoever closed the sheet meanwhile has changed their mind.
      if (!isOpen.current) return
    }
    if (serverId) onPicked({ serverId, name }, party)
    else {
      alert(
        tr('Not synced yet'),
        trf(
          '{0} was added on this phone and has not reached the server yet. Try again once it has synced.',
          name,
        ),
      )
    }
  }
  return { sending, pick }
}
