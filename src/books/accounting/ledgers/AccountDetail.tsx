/*
 * Shows one account's balance and the lines that moved it. The account handed in fills the heading
 * at once, while useLonger fetches the ledger, whose closing balance then replaces the one from
 * the list. BooksLoaded draws the movements from that same load, and a button asks for a longer
 * ledger while the server holds more lines than it sent. Text from the server, such as the
 * account's name, goes through tr before it is shown.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useNarration } from '../useNarration'
import { tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { istDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { useLonger } from '#/ui/page/useLonger'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type AccountLedger, getAccountLedger, type LedgerAccount } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { EntryRow } from '../parts/EntryRow'
import { accountTypeWord } from '../rules/accountTypeWord'
import { voucherLabel } from '../rules/bookWords'
import { sideOf, sideWord } from '../rules/side'

/**
 * The step by which the limit grows each time more lines are asked for.
 */
const PAGE = 100

interface AccountDetailProps {
  account: LedgerAccount
  onBack: () => void
}

/** One account: what moved it, and what it stood at after each. */
export function AccountDetail({ account, onBack }: AccountDetailProps) {
  const t = useTheme()
  const { accountId, name, code, type, source, normalBalance } = account
  // Every step fetches the whole list again with a higher limit: 1 page asks for 100 lines, 2
  // pages for 200. The answer thus replaces the earlier one and needs no joining, unlike the day
  // book's pages. accountId is listed as a dependency because the loader reads it.
  const load = useLonger((pages) => getAccountLedger(accountId, pages * PAGE), [accountId])
  // Missing until an answer has come, so the heading falls back on account.balancePaise and the
  // opening line is left out. The fallback uses ??, so a closing balance of 0 is shown as 0 and
  // not replaced by the list's figure.
  const ledger = load.data
  const small = [styles.small, { color: t.textSecondary }]
  return (
    <Screen
      title={tr(name)}
      sub={trf('{0} · code {1}', accountTypeWord(type), code)}
      onBack={onBack}
      online={load.online}
    >
      <Card style={styles.balance}>
        <Label>{tr('BALANCE')}</Label>
        <Money
          style={[styles.large, { color: t.textPrimary }]}
          paise={ledger?.closingBalancePaise ?? account.balancePaise}
        >
          {`  ${sideWord(normalBalance)}`}
        </Money>
        {ledger && (
          <Money style={small}>
            {trf('Opened the period at {0}', formatPaise(ledger.openingBalancePaise))}
          </Money>
        )}
        <Text style={small}>{tr(source)}</Text>
      </Card>
      <Label>{tr('MOVEMENT')}</Label>
      <BooksLoaded
        load={load}
        rows={4}
        isEmpty={({ lines }) => lines.length === 0}
        empty={{
          of: 'money',
          title: tr('Nothing in this period'),
          body: tr('Anything posted to this account in the last 12 months will show here.'),
        }}
      >
        {(answer) => (
          <>
            <Movements ledger={answer} />
            {answer.lineCount > answer.lines.length && (
              <Btn
                kind="ghost"
                label={trf('Show more ({0} of {1})', answer.lines.length, answer.lineCount)}
                busy={load.loading}
                onPress={load.showMore}
              />
            )}
          </>
        )}
      </BooksLoaded>
    </Screen>
  )
}

/**
 * Lists the lines in the reverse of the order the server sent. toReversed makes a new array, which
 * matters because the lines belong to the loaded answer and are readonly. `first` goes by the
 * position after reversing, so it marks the last line sent.
 */
function Movements({ ledger }: { ledger: AccountLedger }) {
  const narrationOf = useNarration()
  return (
    <Card flush>
      {ledger.lines.toReversed().map((line, at) => {
        // Serves twice: always in the note, and as the title when the line has neither a party nor
        // a narration. An empty voucher number is filtered out of the note, which then reads "day
        // · kind" with no dot left hanging.
        const kind = voucherLabel(line.voucherType)
        const { paise, side } = sideOf(line)
        const day = istDate(line.date, { day: 'numeric', month: 'short' })
        return (
          <EntryRow
            key={`${line.voucherType} ${line.voucherId} ${line.date}`}
            first={at === 0}
            title={(line.partyName && shownName(line.partyName)) || narrationOf(line) || kind}
            note={[day, kind, line.voucherNumber].filter(Boolean).join(' · ')}
            paise={paise}
            side={side}
            rightNote={trf('{0} after', formatPaise(line.runningBalancePaise))}
          />
        )
      })}
    </Card>
  )
}

const styles = StyleSheet.create({
  balance: { marginBottom: 16 },
  large: { fontFamily: fonts.heading, fontSize: 24 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 3 },
})
