/*
 * Fetches the terms of the last purchase of an item from a distributor, but only once the link is
 * pressed. What comes back replaces the link with a line of text and a second link, which hands
 * the terms to onUse.
 */
import { useState } from 'react'
import { getLang, tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { termsWords } from '../rules/lineFacts'
import { type DistributorTerms, getDistributorTerms } from '../suppliers/client'

interface TermsMemoryProps {
  /** Both as the server knows them. */
  contactId: string
  productId: string
  onUse: (terms: DistributorTerms) => void
}

/**
 * Basis points become percent, so 250 reads as 2.5%. A cash discount of zero is left out, and if
 * no words remain the text says so.
 */
const termsText = (terms: DistributorTerms): string =>
  dotted([
    ...termsWords(terms),
    terms.cashDiscountBps ? trf('Cash discount {0}%', terms.cashDiscountBps / 100) : null,
  ]) || tr('no terms')

/** Looks up what this distributor gave on this item the last time, and fills it in when asked to. */
export function TermsMemory({ contactId, productId, onUse }: TermsMemoryProps) {
  // Undefined until an answer has come, null when there is no earlier bill.
  const [terms, setTerms] = useState<DistributorTerms | null>()
  const [state, setState] = useState<'idle' | 'asking' | 'failed'>('idle')
  const ask = async () => {
    setState('asking')
    try {
      setTerms((await getDistributorTerms(contactId, productId)).terms)
      setState('idle')
    } catch {
      // The terms stay untouched and the link works again, so the question can be repeated.
      setState('failed')
    }
  }
  if (terms) {
    return (
      <>
        <Words>
          {trf(
            'Last time ({0}): {1}',
            terms.fromDate ? dateText(terms.fromDate, getLang()) : '',
            termsText(terms),
          )}
        </Words>
        <Link label={tr('Use these')} onPress={() => onUse(terms)} />
      </>
    )
  }
  return (
    <>
      <Link
        label={tr('Last terms from this distributor')}
        disabled={state === 'asking'}
        onPress={() => void ask()}
      />
      {state === 'failed' && (
        <Words tone="warning">{tr('Could not read it. This needs the internet.')}</Words>
      )}
      {state === 'idle' && terms === null && (
        <Words>{tr('No earlier bill of this item from this distributor.')}</Words>
      )}
    </>
  )
}
