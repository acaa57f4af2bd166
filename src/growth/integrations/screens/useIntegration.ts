/*
 * Tests or disconnects one service and keeps the sentence about the outcome. Both actions pass the
 * server's new card to `onChange`, so the owner of the list stays the one place where cards are
 * held.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { disconnectIntegration, type IntegrationCard, testIntegration } from '../../client'

/** What is done to one service; the rest of the list stays as it is. */
export function useIntegration(
  { key, name }: IntegrationCard,
  onChange: (card: IntegrationCard) => void,
) {
  const [result, setResult] = useState('')
  const testing = useAsking(tr('test this service'))
  const ending = useBooking({
    form: `DELETE /integrations/${key}`,
    doing: tr('disconnect this service'),
    failed: tr('Could not disconnect'),
  })

  async function test(): Promise<void> {
    // Emptied first because `result` hides `testing.problem`: an old "Works" would otherwise cover
    // the failure of this test.
    setResult('')
    const answer = await testing.ask(() => testIntegration(key))
    if (!answer) return
    // A test that did not pass still brings a card, so the new status reaches the list either way.
    onChange(answer.card)
    setResult(trf(answer.ok ? 'Works — {0}' : 'Did not work — {0}', tr(answer.detail)))
  }

  async function disconnectNow(): Promise<void> {
    const ended = await ending.book((keyed) => disconnectIntegration(key, keyed), {
      replaces: true,
    })
    if (!ended) return
    onChange(ended)
    // The problem of an earlier test speaks of a connection that has just ended.
    testing.clear()
    setResult(tr('Disconnected.'))
  }

  const disconnect = () =>
    alert(
      trf('Disconnect {0}?', name),
      tr('Messages stop going from your number. Your key is removed from Orvanta.'),
      [
        { text: tr('Keep'), style: 'cancel' },
        { text: tr('Disconnect'), style: 'destructive', onPress: () => void disconnectNow() },
      ],
    )
  return {
    isTesting: testing.busy,
    isEnding: ending.busy,
    result: result || testing.problem,
    test: () => void test(),
    disconnect,
  }
}
