import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { disconnectIntegration, type IntegrationCard, testIntegration } from '../../client'

/** What is done to one service; the rest of the list stays as it is. */
export function useIntegration(card: IntegrationCard, onChange: (card: IntegrationCard) => void) {
  const [result, setResult] = useState('')
  const { running, problem, book } = useBooking({
    form: `integration ${card.key}`,
    why: (error) => problemText(error, tr('integrations')),
  })

  async function test(): Promise<void> {
    setResult('')
    const answer = await book(() => testIntegration(card.key), { step: 'test' })
    if (!answer) return
    onChange(answer.card)
    setResult(trf(answer.ok ? 'Works — {0}' : 'Did not work — {0}', tr(answer.detail)))
  }

  async function disconnectNow(): Promise<void> {
    setResult('')
    const left = await book((keyed) => disconnectIntegration(card.key, keyed), {
      step: 'disconnect',
      failed: tr('Could not disconnect'),
    })
    if (!left) return
    onChange(left)
    setResult(tr('Disconnected.'))
  }

  const disconnect = () =>
    alert(
      trf('Disconnect {0}?', card.name),
      tr('Messages stop going from your number. Your key is removed from Orvanta.'),
      [
        { text: tr('Keep'), style: 'cancel' },
        { text: tr('Disconnect'), style: 'destructive', onPress: () => void disconnectNow() },
      ],
    )
  return { busy: running, result: problem || result, test: () => void test(), disconnect }
}
