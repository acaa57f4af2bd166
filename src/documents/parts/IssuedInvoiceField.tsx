/*
 * Lets the user choose one issued bill: a box shows the label of the chosen one, and a press on it
 * opens a sheet with a searchable list. IssuedBills reads the bills from the store, looks up their
 * customers by id and keeps those whose number or customer fits the search. A pressed row goes
 * back as the server's id with a label that is ready to show, so the caller need not read the
 * invoice again for its text.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr } from '#/i18n/tr'
import { partyName, soughtName } from '#/masters/parties/rules/partyName'
import { useCustomerMap } from '#/sell/issued/list/useCustomerMap'
import { matchesName } from '#/store/catalogue'
import { eq, notEq, sortBy } from '#/store/clauses'
import { invoices } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import { useQuery } from '#/store/useQuery'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Money } from '#/ui/Money'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, useTheme } from '#/ui/theme/theme'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { SearchList } from '#/ui/doc/SearchList'

/**
 * The cut comes after the filter, so a bill beyond the newest 60 is still found by searching for
 * it.
 */
const MOST_SHOWN = 60

/** A bill that the server has. */
export interface IssuedBillPick {
  serverId: string
  /** Its number and its total. */
  label: string
}

interface IssuedInvoiceFieldProps {
  value: IssuedBillPick | null | undefined
  onChange: (bill: IssuedBillPick) => void
  disabled?: boolean | undefined
}

/** The bill that goods came back from. */
export function IssuedInvoiceField({ value, onChange, disabled }: IssuedInvoiceFieldProps) {
  const [open, setOpen] = useState(false)
  // Kept here and not in IssuedBills, so that the text is still there when the sheet is opened
  // again.
  const [search, setSearch] = useState('')
  const close = () => setOpen(false)
  return (
    <>
      <ChoiceBox
        text={value?.label}
        hint={tr('Choose the bill the goods came back from')}
        disabled={disabled}
        onPress={() => setOpen(true)}
      />
      <Sheet visible={open} title={tr('Issued bill')} onClose={close}>
        <IssuedBills
          search={search}
          onSearch={setSearch}
          onPick={(bill) => {
            // Closing the sheet without a pick never comes here, and the value stays as it was.
            onChange(bill)
            close()
          }}
        />
      </Sheet>
    </>
  )
}

/**
 * A pick needs the server's id and a label needs the number, so bills lacking either are left out,
 * as are deleted ones. The falling date puts the newest first, which the cut to MOST_SHOWN relies
 * on. It reads no props or state, so an empty dependency list is enough.
 */
const issuedBills = () =>
  invoices.query(
    eq('deleted_at', null),
    notEq('server_id', null),
    notEq('invoice_number', null),
    sortBy('invoice_date', 'falling'),
  )

interface IssuedBillsProps {
  search: string
  onSearch: (text: string) => void
  onPick: (bill: IssuedBillPick) => void
}

function IssuedBills({ search, onSearch, onPick }: IssuedBillsProps) {
  const t = useTheme()
  const bills = useQuery(issuedBills, [], ['invoice_number', 'total_paise'])
  // Lowered for the bill number alone: ' inv-12' becomes 'inv-12' and finds both 'INV-12' and
  // 'INV-120'. The name check below gets the trimmed text in its own case.
  const sought = search.trim().toLowerCase()
  const parties = useCustomerMap(bills)
  // An empty search fits every bill that has a number, as any text includes the empty one.
  const isSought = ({ invoiceNumber, customerId }: Invoice): boolean => {
    if (invoiceNumber?.toLowerCase().includes(sought)) return true
    // While the customers are not loaded, or where one is not among them, a bill can be found by
    // its number only.
    const party = parties?.get(customerId)
    return party !== undefined && matchesName(search.trim(), soughtName(party), party.aliases)
  }
  // Stays undefined, not empty, as long as the query has given no bills.
  const fitting = bills?.filter(isSought).slice(0, MOST_SHOWN)
  const nameOf = ({ customerId }: Invoice): string | undefined => {
    const party = parties?.get(customerId)
    return party && partyName(party)
  }
  return (
    <SearchList
      placeholder={tr('Search bill number…')}
      search={search}
      onSearch={onSearch}
      items={fitting}
      nothing={[
        tr('No synced bills match.'),
        tr(
          'Is the bill older than this app? Make the customer a supplier, too (“Both”), and enter his bill for the goods under Purchases, at their old price. Then record that sum as received from him and as paid to him, with the same account.',
        ),
      ].join('\n\n')}
      renderRow={(bill) => {
        const { serverId, invoiceNumber, invoiceDate, totalPaise } = bill
        // Formatted once for the row and the label, so both show the same sum.
        const total = formatPaise(totalPaise)
        return (
          <Pressable
            role="button"
            onPress={() =>
              onPick({ serverId: serverId ?? '', label: `${invoiceNumber} · ${total}` })
            }
            style={[styles.row, { borderBottomColor: t.divider }]}
          >
            <View style={styles.words}>
              <Text style={[styles.number, { color: t.textPrimary }]}>{invoiceNumber}</Text>
              <Text style={[styles.day, { color: t.textTertiary }]}>
                {dotted([dateText(invoiceDate, getLang(), { pad: true }), nameOf(bill)])}
              </Text>
            </View>
            <Money style={[styles.total, { color: t.textPrimary }]}>{total}</Money>
          </Pressable>
        )
      }}
    />
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 2 },
  number: { fontFamily: fonts.semibold, fontSize: 13 },
  day: { fontFamily: fonts.medium, fontSize: 11 },
  total: { fontFamily: fonts.bold, fontSize: 13 },
})
