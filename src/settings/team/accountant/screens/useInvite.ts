/*
 * Keeps the state of an invitation, from what is typed through the person found to the terms, and
 * sends it. `lookUp` fills `chosen`, the owner confirms and picks terms through `choose`, and
 * `send` books the invitation and starts over. Changing the type or the text after a lookup throws
 * the result away, so the credential sent is the one the person was found by.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { expiryFrom } from '#/settings/team/rules/grants'
import {
  cleanCredential,
  credentialFields,
  type ProfessionalType,
} from '#/settings/team/rules/professionals'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { type CaGrant, type CaLookup, inviteCa, lookupCa } from '../client'
import { nameOf } from '../grantWords'

/** What is chosen once a person is found; another person begins anew. */
const NEW = { found: null, notFound: false, confirmed: false, level: null, months: 3, note: '' }

/**
 * `found` and `notFound` are both unset before a lookup and after a failed one; a lookup that gets
 * an answer sets one of them.
 */
interface Chosen {
  found: CaLookup | null
  notFound: boolean
  /** The owner has said that this is the right person. */
  confirmed: boolean
  level: string | null
  months: number
  note: string
}

export type InviteState = ReturnType<typeof useInvite>

/** The way from a membership number to an invitation. */
export function useInvite(online: boolean, onInvited: (grant: CaGrant, notice: string) => void) {
  const [type, setType] = useState<ProfessionalType>('ca')
  const [typed, setTyped] = useState('')
  const [chosen, setChosen] = useState<Chosen>(NEW)
  const doing = tr('invite somebody to your books')
  const asking = useAsking(doing)
  const inviting = useBooking<CaGrant>({
    form: 'invitation',
    doing,
    tell: nameOf,
  })
  // Looking up and sending block each other, as both depend on the same credential.
  const busy = asking.busy || inviting.busy
  const credential = cleanCredential(type, typed)
  const { found, confirmed, level, months, note } = chosen

  // Clears the result and both problem messages together. The typed text is left alone, because
  // `typeIn` and `lookUp` still need it.
  const restart = () => {
    setChosen(NEW)
    asking.clear()
    inviting.clear()
  }

  return {
    type,
    typed,
    credential,
    chosen,
    busy,
    problem: asking.problem || inviting.problem,
    choose: (changes: Partial<Chosen>) => setChosen((now) => ({ ...now, ...changes })),
    pickType: (next: ProfessionalType) => {
      if (busy) return
      setType(next)
      setTyped('')
      restart()
    },
    typeIn: (text: string) => {
      setTyped(text)
      // Text typed before any lookup has nothing to undo, so the state is left as it is.
      if (found || chosen.notFound || asking.busy) restart()
    },
    forget: () => {
      setTyped('')
      restart()
    },
    lookUp: async () => {
      if (!credential || !online || busy) return
      restart()
      const answer = await asking.ask(() => lookupCa(credentialFields(type, credential)))
      // A failed request gives no answer and leaves `chosen` fresh, with the failure in `problem`.
      // That is different from an answer saying that nobody was found.
      if (answer) setChosen({ ...NEW, ...(answer.found ? { found: answer } : { notFound: true }) })
    },
    send: async () => {
      // Repeats what the buttons check, so a call from elsewhere cannot send an unconfirmed person
      // or a missing level.
      if (!credential || !found || !confirmed || !level || !online || busy) return
      const name = found.name ?? ''
      // A note of blanks is left out altogether, and the expiry is worked out from `months` at the
      // moment of sending.
      const invitation = {
        ...credentialFields(type, credential),
        accessLevel: level,
        ...(note.trim() && { note: note.trim() }),
        expiryAt: expiryFrom(months),
      }
      const grant = await inviting.book((keyed) => inviteCa(invitation, keyed))
      // After a failure the person and terms stay as they were, ready for another try.
      if (!grant) return
      setTyped('')
      restart()
      // The answer may lack a name, and a new grant has no older entry in the list to take it
      // from, so the looked-up name fills in.
      onInvited(
        { ...grant, caName: grant.caName || name },
        trf('Invitation sent to {0}. They can see nothing until they accept it.', name),
      )
    },
  }
}
