import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { problemText } from '#/ui/page/failures'
import { disconnectIntegration, type IntegrationCard, testIntegration } from '../../client'

/** What is done to one service; the rest of the list stays as it is. */
export function useIntegration(card: IntegrationCard, onChange: (card: IntegrationCard) => void) {
  const [busy, setBusy] = useState<'test' | 'disconnect' | null>(null)
  const [result, setResult] = useState('')
  const why = (error: unknown) => problemText(error, tr('integrations'))

  async function test(): Promise<void> {
    setBusy('test')
    try {
      const { card: tested, ok, detail } = await testIntegration(card.key)
      onChange(tested)
      setResult(trf(ok ? 'Works — {0}' : 'Did not work — {0}', tr(detail)))
    } catch (error) {
      setResult(why(error))
    } finally {
      setBusy(null)
    }
  }

  async function disconnectNow(): Promise<void> {
    setBusy('disconnect')
    try {
      onChange(await disconnectIntegration(card.key))
      setResult(tr('Disconnected.'))
    } catch (error) {
      alert(tr('Could not disconnect'), why(error))
    } finally {
      setBusy(null)
    }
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
  return { busy, result, test: () => void test(), disconnect }
}
