/*
 * Draws one supplier bill with its name, the state of its action and credit, and the credit
 * amount. The bill's codes are turned into words through two lookup tables, and the words are
 * joined into one small line. The same content then goes either into a row that can be ticked or
 * into a plain one, depending on whether the caller gives a toggle. The row keeps no state: the
 * caller holds what is chosen, and imsKey gives it a key per bill.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trc, trk } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ImsRow } from '../client'

/**
 * The invoice number alone would not do, since two suppliers may both have a bill "101". Two rows
 * with the same GSTIN and number get the same key.
 */
export const imsKey = ({ supplierGstin, invoiceNumber }: ImsRow): string =>
  `${supplierGstin}|${invoiceNumber}`

/**
 * A bill without an action has no entry here; the row writes "No action yet" for it.
 */
const ACTION = {
  ACCEPTED: trk('Accepted'),
  REJECTED: trk('Rejected'),
  PENDING: trk('Pending'),
} as const

/**
 * Looked up without a fallback, so an effect added to ImsRow needs its words here too.
 */
const EFFECT = {
  counted: trk('ITC counts'),
  lost: trk('ITC lost'),
  deferred: trk('ITC waits'),
} as const

interface SupplierBillRowProps {
  row: ImsRow
  isChosen: boolean
  /** Nothing can be chosen once the month's return is filed. */
  onToggle?: (() => void) | undefined
}

export function SupplierBillRow({ row: bill, isChosen, onToggle }: SupplierBillRowProps) {
  const t = useTheme()
  const { supplierName, supplierGstin, invoiceNumber, action, itcEffect, itcPaise, pushedAt } = bill
  // The GSTIN stands in only for a name that is null or undefined; an empty name stays empty.
  const name = `${supplierName ?? supplierGstin} · ${invoiceNumber}`
  // The order here is the order on the screen. A bill that was not pushed gives an empty last
  // part, which the filter below drops so that no separator is left hanging: "Accepted · ITC
  // counts" against "Accepted · ITC counts · sent".
  const state = [
    action ? trc('supplier bill', ACTION[action]) : tr('No action yet'),
    tr(EFFECT[itcEffect]),
    pushedAt ? tr('sent') : '',
  ]
  const words = (
    <>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.title, { color: t.textPrimary }]}>
          {name}
        </Text>
        <Text style={[styles.small, { color: t.textTertiary }]}>
          {state.filter(Boolean).join(' · ')}
        </Text>
      </View>
      <Money style={[styles.title, { color: t.textPrimary }]}>{formatPaise(itcPaise)}</Money>
    </>
  )
  // Both kinds of row take this one style, so a bill keeps its place and height when choosing is
  // turned off.
  const row = [styles.row, { borderBottomColor: t.divider }]
  // Without a toggle isChosen has no effect, and a bill that was ticked before shows no mark.
  return onToggle ? (
    <PickRow on={isChosen} onToggle={onToggle} style={row}>
      {words}
    </PickRow>
  ) : (
    <View style={row}>{words}</View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, minWidth: 0 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, marginTop: 1 },
})
