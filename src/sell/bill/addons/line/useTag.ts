import { useEffect, useRef, useState } from 'react'
import { getOrnamentTagByNo } from '#/desks/jewellery/tags/client'
import { type OrnamentTag, tagFill } from '#/trade/rules/jewels/ornamentTag'
import { tagFailure } from '#/desks/jewellery/tagFailure'
import { tagGone, tagHolder } from '#/desks/jewellery/tagGone'
import { tr, trf } from '#/i18n/tr'
import type { FieldValues } from '#/trade/rules/withField'
import { dotted } from '#/ui/dotted'
import type { BillRow } from '#/sell/bill/draft/BillDraft'
import type { ChangeBill } from '#/sell/bill/draft/changeBill'
import { textIn } from '#/sell/bill/rules/given'
import type { LineNote, TagAction } from './TradeLine'

const tagNoOf = (line: FieldValues): string | null => textIn(line?.['tagNo'])

const factsOf = ({ tagNo, tray, netWt, huid }: OrnamentTag): string =>
  dotted([trf('Tag {0}', tagNo), tray, trf('{0} g', netWt), huid && trf('HUID {0}', huid)])

/** So long nobody types who has typed all of a number. */
const PAUSE_MS = 600

/**
 * Fills a line with the weights of the piece whose tag number is typed on it: by itself, since a piece that is sold
 * by its tag and at the weight of another costs the shop the difference.
 */
export function useTag(
  { rowId, tradeFields }: Pick<BillRow, 'rowId' | 'tradeFields'>,
  online: boolean,
  change: ChangeBill,
): TagAction {
  const [said, setSaid] = useState<{ tagNo: string; note: LineNote } | null>(null)
  // What is typed while the tag is looked up stays.
  const latest = useRef(tradeFields)
  useEffect(() => {
    latest.current = tradeFields
  })
  const tagNo = tagNoOf(tradeFields)

  /** Whose weights the line has. */
  const filled = useRef(tagNo)

  const lookUp = async (wanted: string, isAsked: boolean) => {
    const say = (text: string, isWarning: boolean, of = wanted) =>
      setSaid({ tagNo: of, note: { text, isWarning } })
    // Another tag may have been typed before the answer comes.
    const isMeant = () => tagNoOf(latest.current) === wanted
    if (isAsked) say(tr('Looking up the tag…'), false)
    try {
      const tag = await getOrnamentTagByNo(wanted)
      if (!isMeant()) return
      const gone = tagGone(tag)
      if (gone) {
        say(gone, true)
        return
      }
      filled.current = tag.tagNo
      change({ do: 'row', rowId, values: { tradeFields: tagFill(latest.current, tag) } })
      const holder = tagHolder(tag)
      say(holder ?? factsOf(tag), holder !== null, tag.tagNo)
    } catch (error) {
      // Half a number is no tag yet.
      if (isAsked && isMeant()) say(tagFailure(error, wanted), true)
    }
  }
  const latestLookUp = useRef(lookUp)
  useEffect(() => {
    latestLookUp.current = lookUp
  })
  useEffect(() => {
    if (!online || tagNo === null || tagNo === filled.current) return undefined
    const timer = setTimeout(() => void latestLookUp.current(tagNo, false), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [online, tagNo])
  return {
    use: () => {
      if (tagNo !== null) void lookUp(tagNo, true)
    },
    online,
    // It speaks of one tag, and goes with its number.
    message: said?.tagNo === tagNo ? (said?.note ?? null) : null,
  }
}
