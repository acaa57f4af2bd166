/*
 * Shows the medicines of one customer that are due for refill, and lets the user write a WhatsApp
 * message about them or change their status. The message language comes from a choice on the card
 * or else from the customer's group and the application. Writing opens the link first and marks
 * the lines as reminded only after that worked. All status changes pass through mark, which shares
 * one busy flag and one problem text with the buttons.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { markRefills } from '#/desks/retail/pharmacy/care/client'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { waLink, withPoweredBy } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { Chips } from '#/ui/compact/Chips'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { problemText } from '#/ui/page/failures'
import {
  REFILL_LANGS,
  type RefillGroup,
  type RefillLang,
  type RefillLine,
  type RefillStatus,
  refillLangOf,
  refillMessageFor,
} from '#/desks/retail/pharmacy/rules/refills'

/** Each stands in its own letters, whatever the application speaks. */
const LANG_NAMES: Readonly<Record<RefillLang, string>> = {
  en: 'English',
  hi: 'हिन्दी',
  gu: 'ગુજરાતી',
}

/**
 * Holds keys and not finished words. They are translated with tr when the card is drawn.
 */
const STATUS_WORDS: Readonly<Record<RefillStatus, string>> = {
  OPEN: trk('Not reminded'),
  REMINDED: trk('Reminded'),
  DONE: trk('Done'),
}

/** One customer, with the message about all medicines that run out. */
export function RefillCard({ group }: { group: RefillGroup }) {
  const { name, phone, lines, open, status } = group
  const business = useBusiness()
  const { busy, problem, run, mayDo } = useDeed({
    sends: 'POST /pharmacy/refills/mark',
    record: group.contactId,
    doing: tr('mark refills'),
    tell: () => name,
  })
  // Null until someone taps a language on this card. It is kept apart from lang so that mark can
  // send a real choice and not a fallback.
  const [chosen, setChosen] = useState<RefillLang | null>(null)
  // The tapped language comes first, then the one of the group, then that of the application, and
  // 'en' at the end.
  const lang = chosen ?? refillLangOf(group.lang, refillLangOf(getLang(), 'en'))

  // Gives all the passed lines the same status in one call. 'Mark done' passes only the open
  // lines, while 'Put back' passes all lines of the customer, so that finished ones return to
  // 'OPEN' too.
  async function mark(marked: readonly RefillLine[], next: RefillStatus): Promise<void> {
    const lineIds = marked.map(({ lineId }) => lineId)
    await run((keyed) => markRefills(lineIds, next, chosen, keyed), { replaces: true })
  }

  async function write(): Promise<void> {
    // The test is for truth, so an empty trade name also falls through to the legal name, and 'our
    // shop' covers a business that is not there yet.
    const shop = business?.tradeName || business?.legalName || tr('our shop')
    const text = refillMessageFor(group, shop, getLang(), lang)
    try {
      // Awaited before any marking. If the link fails to open, the problem is shown and the return
      // below leaves the status as it was.
      await openLink(waLink(phone, withPoweredBy(text)))
    } catch (error) {
      alert(problemText(error))
      return
    }
    // A customer already reminded is marked again only if a language was tapped, because that
    // choice travels with the mark. With status 'REMINDED' and chosen null the message opens and
    // nothing is sent; with 'gu' tapped the open lines are marked with 'gu'. Without the right to
    // mark, the message can still be opened.
    if (mayDo && (status === 'OPEN' || chosen)) await mark(open, 'REMINDED')
  }
  return (
    <Card>
      <Body strong>{name}</Body>
      <Body dim>{dotted([phone || tr('No phone number saved'), tr(STATUS_WORDS[status])])}</Body>
      <View style={styles.lines}>
        {lines.map((line) => (
          <Body key={line.lineId} style={line.status === 'DONE' && styles.done}>
            {dotted([line.item, trf('due {0}', shortDate(line.dueOn)), line.invoiceNumber])}
          </Body>
        ))}
      </View>
      {open.length > 0 && (
        <View style={styles.lang}>
          <Body dim>{tr('Message in')}</Body>
          <Chips
            label={tr('Message in')}
            items={REFILL_LANGS.map((key) => ({ key, label: LANG_NAMES[key] }))}
            value={lang}
            onChange={setChosen}
          />
        </View>
      )}
      <View style={styles.buttons}>
        {open.length > 0 && (
          <Btn
            small
            label={tr('Open WhatsApp')}
            disabled={!phone || busy}
            onPress={() => void write()}
          />
        )}
        {mayDo && status !== 'DONE' && (
          <Btn
            small
            ghost
            label={tr('Mark done')}
            disabled={busy}
            onPress={() => void mark(open, 'DONE')}
          />
        )}
        {mayDo && status !== 'OPEN' && (
          <Btn
            small
            ghost
            label={tr('Put back')}
            disabled={busy}
            onPress={() => void mark(lines, 'OPEN')}
          />
        )}
      </View>
      <Err text={problem} />
    </Card>
  )
}

const styles = StyleSheet.create({
  lines: { marginTop: 8, gap: 2 },
  done: { opacity: 0.5 },
  lang: { marginTop: 10, gap: 6 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
})
