import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useSave } from '#/ui/compact/useSave'
import { whyNotConfirmed } from '#/ui/compact/whyFailed'
import { expiryFrom } from '#/settings/team/rules/grants'
import {
  cleanCredential,
  credentialFields,
  type ProfessionalType,
} from '#/settings/team/rules/professionals'
import { type CaGrant, type CaLookup, inviteCa, lookupCa } from '../client'

/** What is chosen once a person is found; another person begins anew. */
const NEW = { found: null, notFound: false, confirmed: false, level: null, months: 3, note: '' }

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
  const { busy, problem, save, clear } = useSave(
    tr('invite somebody to your books'),
    whyNotConfirmed,
  )
  const credential = cleanCredential(type, typed)
  const { found, confirmed, level, months, note } = chosen

  const restart = () => {
    setChosen(NEW)
    clear()
  }

  return {
    type,
    typed,
    credential,
    chosen,
    busy,
    problem,
    choose: (changes: Partial<Chosen>) => setChosen((now) => ({ ...now, ...changes })),
    pickType: (next: ProfessionalType) => {
      if (busy) return
      setType(next)
      setTyped('')
      restart()
    },
    typeIn: (text: string) => {
      setTyped(text)
      if (found || chosen.notFound) restart()
    },
    forget: () => {
      setTyped('')
      restart()
    },
    lookUp: () => {
      if (!credential || !online || busy) return
      setChosen(NEW)
      save(async () => {
        const answer = await lookupCa(credentialFields(type, credential))
        setChosen({ ...NEW, ...(answer.found ? { found: answer } : { notFound: true }) })
      })
    },
    send: () => {
      if (!credential || !found || !confirmed || !level || !online || busy) return
      const name = found.name ?? ''
      save(async () => {
        const grant = await inviteCa({
          ...credentialFields(type, credential),
          accessLevel: level,
          ...(note.trim() && { note: note.trim() }),
          expiryAt: expiryFrom(months),
        })
        setTyped('')
        restart()
        onInvited(
          { ...grant, caName: grant.caName || name },
          trf('Invitation sent to {0}. They can see nothing until they accept it.', name),
        )
      })
    },
  }
}
