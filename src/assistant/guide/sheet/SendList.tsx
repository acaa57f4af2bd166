/*
 * Shows who owes the shop money and offers a WhatsApp button for each of them. Two kinds of
 * prepared action, one about a single party and one about many, are first brought to a common
 * shape, so the drawing below does not ask which it was. A press builds the reminder and opens the
 * chat, and nothing is recorded in the talk.
 */
import { StyleSheet, Text, View } from 'react-native'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { type Lang, tr, trf } from '#/i18n/tr'
import { reminderText, waLink, withPoweredBy } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { Large, moneyOrDash } from './Figures'

/**
 * What a row needs from either source. Phone, language and balance may be missing, and a missing
 * balance is shown as a dash.
 */
interface Owing {
  contactId: string
  name: string
  phone?: string | null
  lang?: Lang
  balancePaise?: number | null
}

interface Told {
  largePaise: number | null | undefined
  sentence: string
  rows: readonly Owing[]
  /** Why there is no row. */
  nobody: string
}

function tell(prepared: PreparedOf<'share' | 'remind'>): Told {
  // A list of parties is passed on as it came, without filtering by balance; the check for a
  // positive amount is made only for a single party below.
  if (prepared.action === 'remind') {
    const { parties, totalPaise } = prepared
    const total = moneyOrDash(totalPaise)
    return {
      largePaise: totalPaise,
      sentence: trf('{0} customers owe you {1} in all.', parties.length, total),
      rows: parties,
      nobody: tr('Nobody owes you money.'),
    }
  }
  // A party with 45000 paise gives one row. With a balance of 0, below 0 or unknown there is no
  // row, since there is nothing to remind of. If no party was matched, the sentence falls back to
  // the name as it was spoken.
  const { party, spokenParty, balancePaise } = prepared
  return {
    largePaise: balancePaise,
    sentence: trf('{0} owes you {1}.', party?.name ?? spokenParty ?? '', moneyOrDash(balancePaise)),
    rows: party && (balancePaise ?? 0) > 0 ? [{ ...party, balancePaise: balancePaise ?? 0 }] : [],
    nobody: party ? '' : tr('No customer by that name.'),
  }
}

/** Whom to remind. The chat opens with the message written; the person sends it. */
export function SendList({ prepared }: { prepared: PreparedOf<'share' | 'remind'> }) {
  const t = useTheme()
  const business = useBusiness()
  const { largePaise, sentence, rows, nobody } = tell(prepared)
  // An empty trade name is passed over as well as a missing one, which ?? would not do.
  const shop = business?.tradeName || business?.legalName || ''
  const remind = ({ name, phone, lang, balancePaise }: Owing) => {
    // The text is made at the press, with the customer's own language and the same amount format
    // as on the card.
    const text = reminderText({ name, shop, lang, amount: moneyOrDash(balancePaise) })
    // Only a link that fails to open is reported. Whether the message was then sent is not known
    // here.
    openLink(waLink(phone, withPoweredBy(text))).catch(() =>
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
    )
  }
  // With rows it explains the buttons; without them it gives the reason, if there is one.
  const note =
    rows.length > 0
      ? tr(
          'Press WhatsApp on each one you want to remind. Nothing is sent until you press Send in WhatsApp.',
        )
      : nobody
  return (
    <Card gap={8}>
      <Large>{moneyOrDash(largePaise)}</Large>
      <Words>{sentence}</Words>
      {note ? <Words tone="quiet">{note}</Words> : null}
      {rows.map((owing) => (
        <View key={owing.contactId} style={styles.row}>
          <View style={styles.who}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{owing.name}</Text>
            <Money style={{ color: t.textSecondary }}>{moneyOrDash(owing.balancePaise)}</Money>
          </View>
          <Btn kind="ghost" label="WhatsApp" onPress={() => remind(owing)} />
        </View>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  who: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
