/*
 * Holds the state behind the jeweller's counter, from an entered tag code to a line on the bill. A
 * code is looked up in the tag register when online, or matched against the ornaments on the phone
 * when offline or when the lookup fails; either way ends in a picked ornament or a notice. What is
 * typed lies over the ornament's own fields, and estimate, problem and price are worked out anew
 * from that on each render. Nothing reaches the bill until `add` is defined and called.
 */
import { useEffect, useMemo, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { useMember } from '#/settings/business/useMember'
import { textOf } from '#/billing/textOf'
import { qtyToMillis } from '#/billing/units'
import type { Product } from '#/store/records/Product'
import { useTradeView } from '#/trade/useTradeView'
import { useSteady } from '#/sell/till/look/useSteady'
import { getOrnamentTagByNo } from '../tags/client'
import type { KeptBoard } from '#/trade/jewels/rateBoard'
import {
  isOnBill,
  type PieceFields,
  pieceFields,
  pieceProblem,
  type PricedPiece,
  pricedPiece,
  type SoldLine,
  tagFields,
  withTag,
} from '../rules/counterPiece'
import {
  type HeldRate,
  isByGram,
  isJewelItem,
  jewelLineEstimate,
} from '#/trade/rules/jewels/jewelLine'
import { jewelLockedKeys } from '#/trade/rules/jewels/jewelLocks'
import { netFollows } from '#/trade/rules/jewels/netFollows'
import type { OrnamentTag } from '#/trade/rules/jewels/ornamentTag'
import { tagFailure } from '../tagFailure'
import { tagGone, tagHolder } from '../tagGone'
import { useRateBoard } from '#/trade/jewels/rateBoard'

/** A new object for each code that is entered, so that the same tag can be looked up again. */
export interface EnteredTag {
  /**
   * The text as entered; trimming and upper case are applied only when it is matched on the phone.
   */
  code: string
}

interface PieceInputs {
  items: readonly Product[]
  online: boolean
  lines: readonly SoldLine[]
  /** What was promised to the customer of the bill. */
  heldRates: readonly HeldRate[]
  tagCode: EnteredTag | null
  /** The entered code was a piece's. */
  onTagFound: () => void
  /** False when the bill did not take the piece; what was typed of it stays. */
  onAdd: (item: Product, piece: PricedPiece, qty: string) => boolean
}

export interface PanelNotice {
  text: string
  isWarning: boolean
}

const warning = (text: string): PanelNotice => ({ text, isWarning: true })

/**
 * Empty parts drop out, so a tag T7 with 4.2 g and no HUID reads "Tag T7 · 4.2 g".
 */
const factsOf = ({ tagNo, netWt, huid }: Pick<OrnamentTag, 'tagNo' | 'netWt' | 'huid'>): string =>
  [trf('Tag {0}', tagNo), netWt && trf('{0} g', netWt), huid && trf('HUID {0}', huid)]
    .filter(Boolean)
    .join(' · ')

/** What staff may not do with a piece's price in this shop. */
function useStaffRules() {
  const trade = useTradeView()
  // Whoever may not see costs counts as staff here, whatever their role is called.
  const isStaff = !useMember().seesCost
  const prefs = useBillingPrefs()
  return {
    isStaff,
    capBps: prefs?.jewelStaffMakingDiscMaxBps ?? null,
    locked: jewelLockedKeys(trade.prefOn, isStaff),
  }
}

/** The piece on the salesman's scale: which ornament it is, what was typed of it, and its price today. */
export function usePiece({
  items,
  online,
  lines,
  heldRates,
  tagCode,
  onTagFound,
  onAdd,
}: PieceInputs) {
  const ornaments = useMemo(
    () => items.filter(({ tradeFields }) => isJewelItem(tradeFields)),
    [items],
  )
  const board: KeptBoard | null | undefined = useRateBoard()
  const staff = useStaffRules()
  const [picked, setPicked] = useState<Product | null>(null)
  // Only what was typed or came from a tag; the ornament's usual values are laid under it by
  // pieceFields.
  const [typed, setTyped] = useState<PieceFields>({})
  const [grams, setGrams] = useState('1')
  const [notice, setNotice] = useState<PanelNotice | null>(null)

  // Every pick starts afresh, also pick(null) after a sale. It clears the notice too, so a notice
  // for the new piece must be set after this call.
  function pick(item: Product | null, fields: PieceFields = {}): void {
    setPicked(item)
    setTyped(fields)
    setGrams('1')
    setNotice(null)
  }

  // The order of the checks decides which notice is seen: a tag that is gone comes before one
  // already on the bill, and both before the search result counts. Only the third case changes the
  // picked ornament.
  const takeTag = useSteady((tag: OrnamentTag) => {
    const item = ornaments.find(({ id, serverId }) => [id, serverId].includes(tag.productId))
    const gone = tagGone(tag)
    if (gone) {
      setNotice(warning(gone))
    } else if (isOnBill(lines, tag.tagNo)) {
      setNotice(warning(trf('Tag {0} is on this bill already.', tag.tagNo)))
    } else if (item) {
      pick(item, tagFields(tag))
      const holder = tagHolder(tag)
      setNotice(holder ? warning(holder) : { text: factsOf(tag), isWarning: false })
    } else {
      setNotice(warning(trf('Tag {0} is for an item that is not on this phone yet.', tag.tagNo)))
    }
    // Called in every case above, refusals included, because the code did belong to a tag.
    onTagFound()
  })

  /** What the register does not know, or cannot be asked, may be typed on the ornament itself. */
  const takeCarrier = useSteady((code: string, problem: string) => {
    const item = withTag(ornaments, code)
    const tagNo = code.trim().toUpperCase()
    // Leaves without onTagFound: the code matched no ornament, so the caller is not told that it
    // was a piece's.
    if (!item) {
      setNotice(warning(problem))
      return
    }
    if (isOnBill(lines, tagNo)) setNotice(warning(trf('Tag {0} is on this bill already.', tagNo)))
    else {
      pick(item, { tagNo })
      const { netWt = '', huid } = pieceFields(item.tradeFields, {})
      setNotice({ text: factsOf({ tagNo, netWt, huid }), isWarning: false })
    }
    onTagFound()
  })

  const lookUp = useSteady(({ code }: EnteredTag, isWanted: () => boolean) => {
    if (!online) {
      takeCarrier(
        code,
        tr('Tag lookup needs a connection. Pick the ornament and type its weights.'),
      )
      return
    }
    // The failure handler is the second argument of `then`, so it answers a failed lookup only,
    // not an error thrown inside takeTag.
    getOrnamentTagByNo(code).then(
      (tag) => isWanted() && takeTag(tag),
      (error: unknown) => isWanted() && takeCarrier(code, tagFailure(error, code)),
    )
  })
  useEffect(() => {
    if (!tagCode) return undefined
    // Each run of the effect has its own flag. If a second code is entered before the first has
    // answered, the cleanup turns the first flag false and its late answer is dropped.
    let isNewest = true
    lookUp(tagCode, () => isNewest)
    return () => {
      isNewest = false
    }
  }, [tagCode, lookUp])

  const fields = picked ? pieceFields(picked.tradeFields, typed) : {}
  // Only the boxes count: an emptied one must not take the ornament's usual value.
  const estimate =
    picked && board ? jewelLineEstimate(null, fields, picked.unit, board.board, heldRates) : null
  const problem = picked ? pieceProblem({ fields, estimate, board, lines, ...staff }) : null
  const byGram = picked !== null && isByGram(picked.tradeFields, picked.unit)
  // A price exists only if nothing is wrong with the piece and the estimate succeeded; `add`
  // depends on it.
  const price = !problem && estimate?.ok ? estimate : null

  return {
    board,
    ornaments,
    notice,
    picked,
    pick,
    fields,
    locked: staff.locked,
    type: (key: string, text: string) =>
      setTyped((now) => {
        // Read from `now`, not from the rendered fields, so two quick changes build on each other.
        const before = pieceFields(picked?.tradeFields ?? {}, now)
        const { netWt } = netFollows(before, { ...before, [key]: text }, picked?.unit) ?? {}
        // The typed key comes last: when the net weight itself is typed, that text wins over the
        // one that follows from the other boxes.
        return { ...now, netWt: textOf(netWt), [key]: text }
      }),
    grams: byGram ? grams : null,
    setGrams,
    problem,
    price,
    add:
      picked && price && (!byGram || qtyToMillis(grams) !== null)
        ? () => {
            const piece = pricedPiece(fields, price, board?.board ?? null)
            // The piece is put away only if the bill took it. Ornaments not sold by the gram go as
            // quantity 1.
            if (onAdd(picked, piece, byGram ? grams.trim() : '1')) pick(null)
          }
        : undefined,
  }
}

export type Piece = ReturnType<typeof usePiece>
