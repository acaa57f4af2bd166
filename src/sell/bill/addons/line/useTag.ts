import { useEffect, useRef, useState } from 'react'
import { getOrnamentTagByNo } from '../../../../desks/jewellery/client'
import { type OrnamentTag, tagFill } from '../../../../desks/jewellery/rules/ornamentTag'
import { tagFailure } from '../../../../desks/jewellery/tagFailure'
import { tr, trf } from '../../../../i18n/tr'
import type { BillRow } from '../../draft/BillDraft'
import type { ChangeBill } from '../../draft/changeBill'
import type { LineNote, TagAction } from './TradeLine'

const factsOf = ({ tagNo, tray, netWt, huid }: OrnamentTag): string =>
  [trf('Tag {0}', tagNo), tray, trf('{0} g', netWt), huid && trf('HUID {0}', huid)]
    .filter(Boolean)
    .join(' · ')

/** Fills a line with the weights of the piece whose tag number is typed on it. */
export function useTag(row: BillRow, online: boolean, change: ChangeBill): TagAction {
  const [message, setMessage] = useState<LineNote | null>(null)
  const { rowId, tradeFields } = row
  // What is typed while the tag is looked up stays.
  const latest = useRef(tradeFields)
  useEffect(() => {
    latest.current = tradeFields
  })
  const tagNo = String(tradeFields?.['tagNo'] ?? '').trim()

  const use = async () => {
    if (tagNo === '') return
    setMessage({ text: tr('Looking up the tag…'), isWarning: false })
    try {
      const tag = await getOrnamentTagByNo(tagNo)
      if (tag.status === 'SOLD') {
        const text = trf('Tag {0} is already sold on bill {1}.', tag.tagNo, tag.soldOnBill ?? '')
        setMessage({ text, isWarning: true })
        return
      }
      change({ do: 'row', rowId, values: { tradeFields: tagFill(latest.current, tag) } })
      setMessage({ text: factsOf(tag), isWarning: false })
    } catch (error) {
      setMessage({ text: tagFailure(error, tagNo), isWarning: true })
    }
  }
  return { use: () => void use(), online, message }
}
