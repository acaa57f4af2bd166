/*
 * Shows the part of a bill where the customer can be sent a link to pay what is still owed. All
 * state of the link comes from one `useCollect` at the top, which is handed down, so every button
 * acts on the same link and sees the same running action. Which controls appear depends on
 * registration, connection, whether the link has been read, and whether it still asks for the
 * amount owed. Results and problems are shown below whichever of these applies.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { AfterRegistrationNote } from '#/growth/parts/AfterRegistration'
import { useRegistration } from '#/growth/useRegistration'
import { tr, trf } from '#/i18n/tr'
import { LINK_STATUS_LABEL, type PaymentLink } from '#/money/gateway/rules/links'
import { shareText } from '#/platform/share'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { openChat } from '../messages/openChat'
import { useCollect } from './useCollect'

interface CollectOnlineProps {
  serverInvoiceId: string
  /**
   * In paise, and compared exactly with the link's own amount: a payment from elsewhere that
   * changes it makes an active link count as outdated.
   */
  owedPaise: number
  customerPhone?: string | null | undefined
  customerEmail?: string | null | undefined
}

type Collect = ReturnType<typeof useCollect>

const ADDRESS = /^\S+@\S+\.\S+$/

/** Asks for what a bill still owes through the shop's own payment gateway. */
export function CollectOnline(props: CollectOnlineProps) {
  const isOpen = useRegistration('collect')
  // Called whether or not registration is done, since hooks must run on every render; `isOpen`
  // tells it which case holds.
  const collect = useCollect(props.serverInvoiceId, props.owedPaise, isOpen)
  return (
    <>
      <Section>{tr('COLLECT ONLINE')}</Section>
      <Card gap={8}>
        {isOpen ? (
          <Links {...props} collect={collect} />
        ) : (
          <>
            <Words>
              {tr(
                'A pay-online link for UPI, card or netbanking. Meanwhile, share the bill on WhatsApp or print its UPI QR.',
              )}
            </Words>
            <AfterRegistrationNote />
          </>
        )}
        {collect.result !== '' && <Words>{collect.result}</Words>}
        {collect.problem !== '' && <Words isProblem>{collect.problem}</Words>}
      </Card>
    </>
  )
}

function Links({
  collect,
  owedPaise,
  customerPhone,
  customerEmail,
}: CollectOnlineProps & { collect: Collect }) {
  const { online, isRead, link, action } = collect
  // Tested before `isRead`, so that someone without a connection reads the reason and not
  // 'Checking…'.
  if (!online) {
    return (
      <Words>
        {tr('A payment link is made by your payment gateway, so this needs a connection.')}
      </Words>
    )
  }
  if (!isRead) return <Words>{tr('Checking…')}</Words>
  // One that asks for another amount is about to stop.
  const isWaiting = link?.status === 'ACTIVE' && link.amountPaise === owedPaise
  // Say a link asks for 50,000 paise and the bill now owes 30,000: its amount and status still
  // show, but the sending buttons give way to 'Make a new link'. Once nothing is owed, no new link
  // is offered. As `isWaiting` is a constant built from the link's status, TypeScript also knows
  // that `link` is not null where it is passed on.
  return (
    <>
      {link ? (
        <>
          <Words strong>
            {`${formatPaise(link.amountPaise)} · ${tr(LINK_STATUS_LABEL[link.status])}`}
          </Words>
          <Words selectable>{link.url}</Words>
        </>
      ) : (
        <Words>
          {trf(
            'Send the customer a link to pay {0} by UPI, card or netbanking. The money is matched to this bill when it arrives.',
            formatPaise(owedPaise),
          )}
        </Words>
      )}
      {isWaiting && (
        <Waiting collect={collect} link={link} phone={customerPhone} email={customerEmail} />
      )}
      {!isWaiting && owedPaise > 0 && (
        <Btn
          label={actionLabel(
            action === 'create',
            link ? tr('Make a new link') : tr('Collect online'),
          )}
          disabled={action !== null}
          onPress={() => void collect.create()}
        />
      )}
    </>
  )
}

/**
 * Callers compare the running action with their own, so only the button at work changes its words.
 * During 'refresh', 'Stop link' is disabled but keeps its label.
 */
const actionLabel = (isBusy: boolean, label: string): string => (isBusy ? tr('Working…') : label)

interface WaitingProps {
  collect: Collect
  link: PaymentLink
  phone: string | null | undefined
  email: string | null | undefined
}

function Waiting({ collect, link, phone, email }: WaitingProps) {
  const { action } = collect
  /** Null while the field is hidden. */
  const [address, setAddress] = useState<string | null>(null)
  // Any running action blocks the buttons that go through `collect`, so two cannot overlap from
  // here. WhatsApp and sharing only pass on the link's text and stay open.
  const isBusy = action !== null
  // Hiding the field is left to a callback given to `collect.email`, and is not done at the press,
  // when the outcome is still unknown.
  const send = (to: string) => void collect.email(to, () => setAddress(null))
  const pressEmail = () => {
    // A known email is used at once and the field never opens. Otherwise the button toggles the
    // field between null and '', so closing it drops what was typed.
    if (email) send(email)
    else setAddress(address === null ? '' : null)
  }
  return (
    <>
      <BtnRow>
        <Btn label="WhatsApp" flex={1} onPress={() => void openChat(phone, link.shareText)} />
        <Btn
          label={tr('Share / copy')}
          kind="ghost"
          flex={1}
          onPress={() => void shareText(link.shareText)}
        />
        <Btn
          label={actionLabel(action === 'email', tr('Email link'))}
          kind="ghost"
          flex={1}
          disabled={isBusy}
          onPress={pressEmail}
        />
      </BtnRow>
      {address !== null && (
        <>
          <Input
            placeholder={tr("Customer's email")}
            keyboardType="email-address"
            autoCapitalize="none"
            value={address}
            onChangeText={setAddress}
          />
          <Btn
            label={actionLabel(action === 'email', tr('Send'))}
            disabled={isBusy || !ADDRESS.test(address.trim())}
            onPress={() => send(address)}
          />
        </>
      )}
      <BtnRow>
        <Btn
          label={actionLabel(action === 'refresh', tr('Check payment'))}
          kind="ghost"
          flex={1}
          disabled={isBusy}
          onPress={() => void collect.refresh(link)}
        />
        <Btn
          label={actionLabel(action === 'cancel', tr('Stop link'))}
          kind="danger"
          flex={1}
          disabled={isBusy}
          onPress={() => void collect.cancel(link)}
        />
      </BtnRow>
    </>
  )
}

interface WordsProps {
  /**
   * Takes one string, so callers build amount and status with a template instead of mixing text
   * and values in the markup.
   */
  children: string
  strong?: boolean
  isProblem?: boolean
  selectable?: boolean
}

function Words({ children, strong = false, isProblem = false, selectable = false }: WordsProps) {
  const t = useTheme()
  // The colour for words that are no problem. A problem takes the danger colour even when `strong`
  // is set, and its alert role lets screen readers announce it.
  const quiet = strong ? t.textPrimary : t.textSecondary
  return (
    <Text
      selectable={selectable}
      {...(isProblem && { role: 'alert' })}
      style={[strong ? styles.strong : styles.text, { color: isProblem ? t.danger : quiet }]}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  strong: { fontFamily: fonts.semibold, fontSize: 13 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
