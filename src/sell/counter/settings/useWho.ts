import { useEffect, useState } from 'react'
import { getToken } from '#/net/session'
import { ownerOf } from '#/store/ownerOf'
import { roleOf } from '#/store/roleOf'

export interface Who {
  /** Null until the session is read. */
  shop: string | null
  /** Whether this person may change the counter's setup; undefined until that is known. */
  manage: boolean | undefined
}

const MANAGERS = [null, 'owner', 'admin']

export function useWho(): Who {
  const [who, setWho] = useState<Who>({ shop: null, manage: undefined })
  useEffect(() => {
    let gone = false
    void getToken().then((token) => {
      if (gone) return
      setWho({ shop: ownerOf(token).businessId ?? '-', manage: MANAGERS.includes(roleOf(token)) })
    })
    return () => {
      gone = true
    }
  }, [])
  return who
}
