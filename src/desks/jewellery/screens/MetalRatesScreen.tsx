import { tr } from '../../../i18n/tr'
import { useConnection } from '../../../store/useConnection'
import { DocFrame } from '../../../ui/doc/DocFrame'
import { Board } from './rates/Board'

/** The jeweller's desk. */
export function MetalRatesScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  return (
    <DocFrame
      title={tr('Rate board')}
      sub={tr(
        "Today's rate a gram for each metal and purity. Every ornament on a bill is priced from it.",
      )}
      onBack={onBack}
      online={online}
    >
      <Board online={online} />
    </DocFrame>
  )
}
