import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

/** Of a press without signal, until all that waited is sent. */
export function KeptWords() {
  const { kept } = useKeptWaiting()
  return (
    kept?.waiting.length !== 0 && (
      <Words tone="success" alert>
        {tr('Kept on this phone. It is sent when the signal returns.')}
      </Words>
    )
  )
}
