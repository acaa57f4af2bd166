/*
 * Shows the vouchers of the day book, each of which opens to reveal the accounts it posted to. The
 * parent owns the loading and gives showMore along with the load; Book keeps only which voucher is
 * open and passes that down to the rows. Totals at the top come from the server and cover more
 * than the rows on screen when further pages remain. Writing a journal entry is left to the parent
 * through onWrite.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useNarration } from '../useNarration'
import { tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { istDate } from '#/ui/dates'
import { isForbidden } from '#/ui/page/failures'
import type { LoadState } from '#/ui/page/useLoad'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { DaybookPage, DaybookVoucher } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { BooksNote } from '../parts/BooksNote'
import { EntryRow } from '../parts/EntryRow'
import { accountName, voucherLabel } from '../rules/bookWords'
import { sideOf } from '../rules/side'
import { nothingBooked } from './nothingBooked'

/**
 * showMore is joined to the load because a plain LoadState is not enough here: the button at the
 * end of the list calls it.
 */
interface DayBookTabProps {
  load: LoadState<DaybookPage> & { showMore: () => void }
  onWrite: () => void
}

export function DayBookTab({ load, onWrite }: DayBookTabProps) {
  // The button stands outside BooksLoaded so that a journal entry can also be begun while the book
  // is empty or has not loaded. It is hidden only when the load failed as forbidden; after other
  // failures it stays.
  return (
    <>
      {!isForbidden(load.error) && (
        <Btn
          kind="ghost"
          label={tr('Write a journal entry')}
          onPress={onWrite}
          style={styles.write}
        />
      )}
      <BooksLoaded load={load} isEmpty={({ rows }) => rows.length === 0} empty={nothingBooked()}>
        {(book) => (
          <>
            <Book book={book} />
            {book.meta.total > book.rows.length && (
              <Btn
                kind="ghost"
                label={trf('Show more ({0} of {1})', book.rows.length, book.meta.total)}
                busy={load.loading}
                onPress={load.showMore}
                style={styles.more}
              />
            )}
            <BooksNote />
          </>
        )}
      </BooksLoaded>
    </>
  )
}

/**
 * Draws the summary and the voucher list from the joined pages. The count is totals.voucherCount
 * and not rows.length, since the rows may be only the first 50 of many.
 */
function Book({ book: { from, totals, rows } }: { book: DaybookPage }) {
  const t = useTheme()
  // Holds the key of the one open voucher, or null when all are closed. One value for the whole
  // list means that opening a voucher closes the one before.
  const [open, setOpen] = useState<string | null>(null)
  const since = istDate(from, { day: 'numeric', month: 'long', year: 'numeric' }).toUpperCase()
  return (
    <>
      <Card style={styles.summary}>
        <Label>{trf('VOUCHERS SINCE {0}', since)}</Label>
        <Text style={[styles.count, { color: t.textPrimary }]}>{totals.voucherCount}</Text>
        <Money style={[styles.side, { color: t.textSecondary }]}>
          {trf('{0} posted on each side', formatPaise(totals.debitPaise))}
        </Money>
      </Card>
      <Card flush>
        {rows.map((voucher, at) => {
          // Type and id together tell vouchers apart, so two of different types with the same id
          // do not open as one. With 'A 7' open, pressing 'A 7' sets null, and pressing 'B 7'
          // moves the opening there. As the key does not depend on position, rows added below do
          // not disturb it.
          const id = `${voucher.voucherType} ${voucher.id}`
          return (
            <VoucherRow
              key={id}
              first={at === 0}
              voucher={voucher}
              isOpen={open === id}
              onPress={() => setOpen(open === id ? null : id)}
            />
          )
        })}
      </Card>
    </>
  )
}

interface VoucherRowProps {
  first: boolean
  voucher: DaybookVoucher
  isOpen: boolean
  onPress: () => void
}

/**
 * The title is the first of party, narration, voucher number and kind that is not empty. Since
 * kind comes last, a voucher with none of the others still gets a title. The postings are built
 * only while the row is open.
 */
function VoucherRow({ first, voucher, isOpen, onPress }: VoucherRowProps) {
  const t = useTheme()
  const narrationOf = useNarration()
  // Two amounts of the voucher are in use: the row itself shows amountPaise, while the sentence
  // under the postings quotes debitPaise, the total of one side.
  const { partyName, voucherNumber, date, postings, debitPaise } = voucher
  const kind = voucherLabel(voucher.voucherType)
  const day = istDate(date, { day: 'numeric', month: 'short' })
  const small = [styles.small, { color: t.textSecondary }]
  return (
    <EntryRow
      first={first}
      pill={kind}
      title={(partyName && shownName(partyName)) || narrationOf(voucher) || voucherNumber || kind}
      note={[day, voucherNumber].filter(Boolean).join(' · ')}
      paise={voucher.amountPaise}
      isOpen={isOpen}
      onPress={onPress}
    >
      {isOpen && (
        <View style={styles.postings}>
          <Text style={[styles.heading, { color: t.textTertiary }]}>{tr('WHERE IT POSTED')}</Text>
          {postings.map((posting) => {
            // Each posting is shown with one amount and its side, in the order the server sent
            // them.
            const { paise, side } = sideOf(posting)
            return (
              <View key={posting.accountCode} style={styles.posting}>
                <Text style={[small, styles.account]}>{accountName(posting.accountCode)}</Text>
                <Money style={small} paise={paise}>
                  {` ${side}`}
                </Money>
              </View>
            )
          })}
          <Text style={[styles.why, { color: t.textTertiary }]}>
            {trf(
              'Both sides come to {0}. Orvanta posted this itself when the document was saved.',
              formatPaise(debitPaise),
            )}
          </Text>
        </View>
      )}
    </EntryRow>
  )
}

const styles = StyleSheet.create({
  write: { marginBottom: 14 },
  more: { marginVertical: 14 },
  summary: { marginBottom: 14 },
  count: { fontFamily: fonts.heading, fontSize: 26 },
  side: { fontFamily: fonts.medium, fontSize: textSize.small, marginTop: 2 },
  postings: { marginTop: 10, gap: 4 },
  heading: { fontFamily: fonts.semibold, fontSize: 10.5 },
  posting: { flexDirection: 'row', gap: 10 },
  account: { flex: 1 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17 },
  why: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17, marginTop: 4 },
})
