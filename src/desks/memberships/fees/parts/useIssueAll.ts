import { useState } from 'react'
import { tellNews } from '#/desks/kit/news'
import { newPress } from '#/net/requestHeaders'
import { syncNow } from '#/store/sync/syncNow'
import { errText } from '#/ui/doc/errText'
import { issueFeeDrafts } from '../../client'
import type { IssuedDrafts } from '../../rules/fees'

const AT_ONCE = 25

export interface IssuedAll {
  issued: number
  /** Without a bill where a whole part of them was not answered. */
  failed: readonly (Omit<IssuedDrafts['failed'][number], 'invoiceId'> & { invoiceId?: string })[]
}

/** Issues many drafts, some at a time. What is issued already stays so, whatever becomes of the others. */
export function useIssueAll() {
  /** How many are done; null while nothing is issued. */
  const [done, setDone] = useState<number | null>(null)
  const [result, setResult] = useState<IssuedAll | null>(null)

  async function issueAll(ids: readonly string[]): Promise<void> {
    setResult(null)
    setDone(0)
    let all: IssuedAll = { issued: 0, failed: [] }
    for (let at = 0; at < ids.length; at += AT_ONCE) {
      try {
        const { issued, failed } = await issueFeeDrafts(
          ids.slice(at, at + AT_ONCE),
          await newPress(),
        )
        all = { issued: all.issued + issued, failed: [...all.failed, ...failed] }
        setDone(all.issued + all.failed.length)
      } catch (error) {
        all = { ...all, failed: [...all.failed, { reason: errText(error) }] }
        break
      }
    }
    setResult(all)
    setDone(null)
    void syncNow()
    tellNews()
  }
  return { done, result, issueAll }
}
