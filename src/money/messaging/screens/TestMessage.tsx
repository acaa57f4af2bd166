/*
 * Sends a trial message on one channel and shows how it went beneath the button. A single outcome
 * state drives everything: null before the first press, "running" during the call, then either the
 * server's answer or a problem text. The invoice message serves as the trial for every channel. An
 * answer that nothing was sent is a normal result, kept apart from a call that failed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { Btn } from '#/ui/page/Btn'
import { Body } from '#/ui/page/Body'
import { Note } from '#/ui/page/Note'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { type MessageChannel, testMessage, type TestMessageResult } from '../client'
import { CHANNEL_NAMES } from '../rules/messageKinds'

/**
 * The three shapes never overlap, so the display cannot show a running test and an old result
 * together.
 */
type Outcome = 'running' | { problem: string } | TestMessageResult

interface TestMessageProps {
  channel: MessageChannel
  /**
   * Also true for as long as a test is running, by the check on the button.
   */
  disabled: boolean
}

/** Sends a message to whoever presses, as a customer would get it. */
export function TestMessage({ channel, disabled }: TestMessageProps) {
  const [outcome, setOutcome] = useState<Outcome | null>(null)
  async function test(): Promise<void> {
    // Clears the previous result and locks the button, so a second press cannot start another test
    // until this one ends.
    setOutcome('running')
    try {
      setOutcome(await testMessage('invoice', channel))
    } catch (error) {
      // A failed call becomes an outcome too. Without this the state would stay at "running" and
      // the button would remain locked.
      setOutcome({ problem: whyNotDone(error, tr('the test message')) })
    }
  }
  return (
    <View style={styles.box}>
      <Btn
        small
        ghost
        guide="messages.test"
        label={channel === 'email' ? tr('Send a test to my email') : tr('Send a test to my number')}
        disabled={disabled || outcome === 'running'}
        onPress={() => void test()}
      />
      {outcome === 'running' && <Body dim>{tr('Sending the test…')}</Body>}
      {outcome !== null && outcome !== 'running' && <Result channel={channel} outcome={outcome} />}
    </View>
  )
}

function Result({
  channel,
  outcome,
}: {
  channel: MessageChannel
  /**
   * The running state is excluded by type, because the caller draws it separately.
   */
  outcome: Exclude<Outcome, 'running'>
}) {
  // Only the failed call has a problem field, so this check also narrows the type for the lines
  // below.
  if ('problem' in outcome) return <Note tone="warning">{outcome.problem}</Note>
  const { sent, to, reason, waLink } = outcome
  if (sent) {
    return (
      <Note tone="accent">
        {trf('Test sent to {0}. Check your own {1}.', to ?? '', CHANNEL_NAMES[channel])}
      </Note>
    )
  }
  // The call worked but nothing went out. If the answer carries a WhatsApp link, the person can
  // still open the message there and send it by hand.
  return (
    <>
      <Note whole>{notSent(reason)}</Note>
      {waLink && (
        <Btn
          small
          ghost
          label={tr('Open WhatsApp with the test ready')}
          onPress={() => void openLink(waLink).catch(() => {})}
        />
      )}
    </>
  )
}

/**
 * Turns the server's reason into a sentence. The two known reasons concern the presser's own
 * account; any other reason, or none, is told as a missing connection.
 */
function notSent(reason: string | undefined): string {
  if (reason === 'no_phone_on_your_account') {
    return tr('Your account has no mobile number to send a test to.')
  }
  if (reason === 'no_email_on_your_account') {
    return tr('Your account has no email to send a test to.')
  }
  return tr('Not connected, so nothing was sent.')
}

const styles = StyleSheet.create({ box: { marginTop: 12, gap: 10 } })
