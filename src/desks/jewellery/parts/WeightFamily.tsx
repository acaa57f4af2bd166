import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { FloatTop } from '#/sell/till/look/FloatTop'
import type { Product } from '#/store/records/Product'
import { fonts, useTheme } from '#/ui/theme/theme'
import { findOrnaments, type PricedPiece, type SoldLine } from '../rules/counterPiece'
import type { HeldRate } from '#/trade/rules/jewels/jewelLine'
import { OrnamentList } from './OrnamentList'
import { PieceForm } from './PieceForm'
import { RateStrip } from './RateStrip'
import { type EnteredTag, type PanelNotice, usePiece } from './usePiece'

interface WeightFamilyProps {
  items: readonly Product[]
  online: boolean
  /** What is on the bill already. */
  lines: readonly SoldLine[]
  /** What was promised to the customer of the bill. */
  heldRates: readonly HeldRate[]
  search: string
  tagCode: EnteredTag | null
  /** The entered code was a piece's. */
  onTagFound: () => void
  /** Room to leave below the list, and below the price of a piece, which stays in sight. */
  pad?: number
  footRoom?: number
  /** What the counter floats over the top; the rates float with it. */
  floatTop?: ReactNode
  /** False when the bill did not take the piece; what was typed of it stays. */
  onAdd: (item: Product, piece: PricedPiece, qty: string) => boolean
}

const TOP_GAP = 10

/** A jeweller's counter: the ornaments, each sold at its weight and the day's rate. */
export function WeightFamily({
  search,
  pad = 0,
  footRoom = 0,
  floatTop,
  ...counter
}: WeightFamilyProps) {
  const piece = usePiece(counter)
  const [top, setTop] = useState(0)
  const head = (
    <>
      <RateStrip board={piece.board} online={counter.online} />
      {piece.notice && <Notice {...piece.notice} />}
    </>
  )
  const body = (padTop: number) =>
    piece.picked ? (
      <PieceForm piece={piece} padTop={padTop} footRoom={footRoom} />
    ) : (
      <OrnamentList
        items={findOrnaments(piece.ornaments, search)}
        padTop={padTop}
        pad={pad}
        onPick={piece.pick}
      />
    )
  if (!floatTop) {
    return (
      <View style={styles.fill}>
        <View style={styles.head}>{head}</View>
        {body(0)}
      </View>
    )
  }
  return (
    <View style={styles.fill}>
      {top > 0 && <View style={styles.body}>{body(top + TOP_GAP)}</View>}
      <FloatTop onHeight={setTop}>
        {floatTop}
        {head}
      </FloatTop>
    </View>
  )
}

function Notice({ text, isWarning }: PanelNotice) {
  const t = useTheme()
  return (
    <Text
      style={[
        styles.notice,
        isWarning
          ? { color: t.textPrimary, backgroundColor: t.warningBg, borderColor: t.warning }
          : { color: t.textPrimary, backgroundColor: t.card, borderColor: t.cardBorder },
      ]}
      aria-live="polite"
    >
      {text}
    </Text>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { gap: 10, paddingBottom: 10 },
  body: { flex: 1, paddingHorizontal: 12 },
  notice: {
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
    overflow: 'hidden',
    fontFamily: fonts.medium,
    fontSize: 14.5,
    lineHeight: 20,
  },
})
