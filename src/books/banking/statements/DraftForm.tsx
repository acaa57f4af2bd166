/*
 * Turns one line of a bank statement into an entry of the books. `DraftSheet` loads the server's
 * draft for the line and owns what the user has changed, while `DraftForm` draws both and sends
 * the result. Choosing a party loads the draft again for that party. From draft and form it is
 * worked out whether the money settles something, only moves between own accounts, or is a
 * receipt, a tax payment or an expense, and that decides the fields shown and the sentences used.
 * `onDone` is called only after the booking has gone through.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { shortDate } from '#/ui/dates'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { Row } from '#/ui/form/Row'
import { askToLeave } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { useCategoryText } from '#/documents/purchases/expenses/useCategoryChips'
import { Loaded } from '../accounts/Loaded'
import { getLineDraft, type LineDraft, postLineDraft } from '../client'
import { EntryRow } from './EntryRow'
import { settlementOf } from './settlement'
import { WhatItSettles } from './WhatItSettles'
import {
  isLinked,
  isOwnCash,
  isTax,
  lineDraftBody,
  type LineForm,
  startLine,
} from '../rules/lineDraftBody'
import { settledBy } from '../rules/lineReading'

interface DraftSheetProps {
  accountId: string
  lineId: string
  /** With the sentence that tells of it. */
  onDone: (sentence: string) => void
  onClose: () => void
}

/** Writes into the books what only the bank has. */
export function DraftSheet({ accountId, lineId, onDone, onClose }: DraftSheetProps) {
  // Undefined until a party is picked from the list. It is a dependency of the load below, so
  // setting it is what fetches the draft anew.
  const [partyId, setPartyId] = useState<string>()
  const load = useLoadOnline(
    () => getLineDraft(accountId, lineId, partyId),
    [accountId, lineId, partyId],
  )
  // Null means that nothing has been changed: the form then shows `startLine(draft)` and follows
  // each draft that is loaded. After the first change the typed form wins, and a later draft no
  // longer replaces its fields.
  const [typed, setTyped] = useState<LineForm | null>(null)
  const pick = ({ serverId, name }: PartyPick): void => {
    setPartyId(serverId)
    // With nothing typed it stays null and the new draft fills the form by itself. Otherwise typed
    // fields such as the note are kept, but the name becomes that of the party. The other two are
    // reset because they were answers to the draft before: the new one is taken as read, and no
    // other account is chosen.
    setTyped((now) => now && { ...now, name, isAsRead: true, otherAccountId: null })
  }
  // Asks before leaving only when something was typed. The form gets this function as its
  // `onClose`, so Cancel and the sheet's own closing behave alike.
  const close = () => (typed ? askToLeave(onClose) : onClose())
  return (
    <Sheet tall visible title={tr('Make an entry for this bank line')} onClose={close}>
      <SheetScroll>
        <Loaded load={load}>
          {(draft) => (
            <DraftForm
              ids={[accountId, lineId]}
              draft={draft}
              form={typed ?? startLine(draft)}
              onChange={setTyped}
              onPick={pick}
              onDone={onDone}
              onClose={close}
            />
          )}
        </Loaded>
      </SheetScroll>
    </Sheet>
  )
}

interface DraftFormProps extends Pick<DraftSheetProps, 'onDone' | 'onClose'> {
  /** Of the account and its line. */
  ids: readonly [string, string]
  draft: LineDraft
  form: LineForm
  onChange: (form: LineForm) => void
  /** Whose money it is, where the line does not name them as the shop does. */
  onPick: (party: PartyPick) => void
}

/**
 * Keeps no copy of the form: fields read from `form`, and changes go up through `onChange` as a
 * whole new object.
 */
export function DraftForm(props: DraftFormProps) {
  const { ids, draft, form, onChange, onPick, onDone, onClose } = props
  const t = useTheme()
  // Spreads over the `form` of this render, so fields that change together must be passed in one
  // call; a second call in the same event would undo the first.
  const set = (changes: Partial<LineForm>) => onChange({ ...form, ...changes })
  const { kind, amountPaise, date, reference, invoiceId, invoiceNumber } = draft
  const isReceipt = kind === 'receipt'
  // Asked of the form as well as the draft, so the answer may change while the user types.
  const isOwn = isOwnCash(draft, form)
  const typing = useCategoryText(form.category, (category) => set({ category }))
  const settled = settledBy(draft.reading)
  // `settlement` is what the line could settle and stays on the screen as a choice. `settles` is
  // the same only while `isAsRead` is on, so the rest of the form must ask `settles`, or switching
  // the choice off would change nothing.
  const settlement = settled && settlementOf(settled, draft)
  const settles = form.isAsRead ? settlement : null
  // Other accounts are offered only when the money has no better explanation: not for own cash,
  // not while it settles something, and not while it goes against an invoice. The chips vanish in
  // those cases, which is why the invoice button also clears `otherAccountId`; a choice left
  // behind would still count as a move, with no chip to take it back.
  const others = isOwn || settles || (invoiceId && form.isAsRead) ? [] : draft.otherAccounts
  // True for own cash or once another account is tapped. A settlement comes first, so an account
  // chosen earlier does not count while `settles` is set.
  const hasOnlyMoved = isOwn || (!settles && form.otherAccountId !== null)
  // The name carries both ids, so two lines never share one: account 'a' and line 'b' give 'bank
  // line a b'.
  const { busy, problem, book } = useBooking<{ amountPaise: number }>({
    form: `bank line ${ids.join(' ')}`,
    doing: tr('match bank lines'),
    refused: tr('Your account cannot change bank matching. Ask the owner.'),
    tell: (saved) => formatPaise(saved.amountPaise),
  })
  // "Electricity" stands in the names of suppliers, and customers take cash to the bank themselves.
  const mayBeSomebodys = isReceipt || (!isOwn && !['charges', 'tax'].includes(draft.reading.kind))
  // Used twice, as the text above the chips and as their label.
  const question = tr('Did it only move between your accounts? Tap the other one.')
  async function save(): Promise<void> {
    const body = lineDraftBody(draft, form)
    // A booking that did not go through ends here: the sheet stays open with everything typed, and
    // `problem` is shown above the buttons.
    if (!(await book((keyed) => postLineDraft(...ids, body, keyed)))) return
    // The order of the cases matters and matches the text at the top of the form. Money out with
    // another account chosen is told as 'Saved and matched.', because the move is tested before
    // receipt, tax and expense; the expense sentence is what remains.
    onDone(
      settles
        ? settles.done
        : hasOnlyMoved
          ? tr('Saved and matched.')
          : isReceipt
            ? tr('Receipt saved and matched.')
            : isTax(draft, form)
              ? tr('Payment saved and matched.')
              : tr('Expense saved and matched.'),
    )
  }
  // Own cash still shows name and category, although it counts as only moved, because `isOwn`
  // itself hangs on the form. They are hidden once another account is tapped, and while something
  // is settled the note goes too. Tapping the chosen account again sets it back to null and brings
  // the fields back.
  return (
    <>
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {settles
          ? settles.says
          : isOwn
            ? tr('This is your own cash. It only moves between the bank and your drawer:')
            : hasOnlyMoved
              ? tr('This is your own money. It only moves between your accounts:')
              : isReceipt
                ? tr('Money came into the bank. Save it as a receipt:')
                : isTax(draft, form)
                  ? tr('Money went out of the bank. It pays what you owe:')
                  : tr('Money went out of the bank. Save it as an expense:')}
      </Text>
      <Row strong label={tr('Amount')} value={formatPaise(amountPaise)} />
      <Row label={tr('Date')} value={shortDate(date)} />
      {reference ? <Row label={tr('Reference')} value={reference} /> : null}
      {isReceipt && invoiceId ? (
        <>
          <Row
            label={tr('Against invoice')}
            value={[invoiceNumber, trf('owes {0}', formatPaise(draft.invoiceBalanceDuePaise ?? 0))]
              .filter(Boolean)
              .join(' · ')}
          />
          <Btn
            kind="ghost"
            label={
              form.isAsRead
                ? tr('Do not put it against the invoice')
                : tr('Put it against the invoice')
            }
            onPress={() => set({ isAsRead: !form.isAsRead, otherAccountId: null })}
            style={styles.against}
          />
        </>
      ) : null}
      {settlement && (
        <WhatItSettles
          settlement={settlement}
          isOn={form.isAsRead}
          onChange={(isAsRead) => set({ isAsRead })}
        />
      )}
      {draft.known && (
        <View style={styles.known}>
          <Text style={[styles.text, { color: t.danger }]}>
            {tr(
              'Your books have this from those days, and no bank line has it yet. Is it the same money? Then do not save it again: press “Pick entries”, correct what was typed wrongly, or press “Ignore”.',
            )}
          </Text>
          {draft.known.map((entry, at) => (
            <EntryRow key={entry.id} entry={entry} first={at === 0} />
          ))}
        </View>
      )}
      {others && others.length > 0 && (
        <>
          <Text style={[styles.text, styles.apart, { color: t.textSecondary }]}>{question}</Text>
          <Chips
            label={question}
            items={others.map(({ id, name }) => ({ key: id, label: name }))}
            value={form.otherAccountId}
            onChange={(id) => set({ otherAccountId: id === form.otherAccountId ? null : id })}
            style={styles.against}
          />
        </>
      )}
      {!settles && (isOwn || !hasOnlyMoved) && (
        <>
          {mayBeSomebodys && !isLinked(draft, form) && (
            <View style={styles.against}>
              <Text style={[styles.text, { color: t.textSecondary }]}>
                {isReceipt
                  ? tr(
                      'Is it from a customer in your list? Choose them, or they will still owe it.',
                    )
                  : tr(
                      'Does it pay a supplier in your list? Choose them, or you will still owe it.',
                    )}
              </Text>
              <CustomerField
                withSuppliers={false}
                value={null}
                onChange={onPick}
                side={isReceipt ? 'CUSTOMER' : 'VENDOR'}
              />
            </View>
          )}
          <Field
            label={isReceipt ? tr('RECEIVED FROM') : tr('PAID TO')}
            placeholder={tr('Name (optional)')}
            autoCapitalize="words"
            maxLength={191}
            value={form.name}
            onChangeText={(name) => set({ name })}
          />
          {(isReceipt || isLinked(draft, form)) && (
            <Text style={[styles.text, { color: t.textTertiary }]}>
              {isLinked(draft, form)
                ? tr(
                    'Linked to this customer in your list. Change the name to save it without the link.',
                  )
                : tr(
                    'Did you put it in from your own pocket? Write “Own money”: then nobody is owed it.',
                  )}
            </Text>
          )}
          {!isReceipt && (
            <Field
              label={tr('CATEGORY')}
              placeholder={tr('e.g. Bank charges')}
              maxLength={80}
              {...typing}
            />
          )}
        </>
      )}
      {!settles && (
        <Field
          label={tr('NOTE')}
          maxLength={500}
          value={form.note}
          onChangeText={(note) => set({ note })}
        />
      )}
      <ErrorNote message={problem} />
      <Button label={tr('Save')} busy={busy} onPress={() => void save()} />
      <Button label={tr('Cancel')} kind="ghost" onPress={onClose} />
    </>
  )
}

const styles = StyleSheet.create({
  against: { marginTop: 6, marginBottom: 14 },
  apart: { marginTop: 8 },
  known: { marginTop: 8, marginBottom: 10 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 19, marginBottom: 10 },
})
