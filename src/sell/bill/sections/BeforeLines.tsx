import { EMPTY_DRAFT } from '../draft/BillDraft'
import { clearDraft } from '../draft/draftFile'
import type { BillEditor } from '../hooks/useBillEditor'
import { CustomerSection } from './CustomerSection'
import { HoldStrip } from './HoldStrip'
import { ItemsHeading } from './ItemsHeading'
import { RestoredNote } from './RestoredNote'
import type { SectionProps } from './SectionProps'
import { VoiceLeftovers } from './VoiceLeftovers'

interface BeforeLinesProps extends SectionProps {
  editor: BillEditor
}

/** The sections above the lines, in their order. */
export function BeforeLines({ editor, ...section }: BeforeLinesProps) {
  const { draft, change, pick } = section
  const { started, setStarted } = editor
  if (!started) return null
  const begin = (next: SectionProps['draft']) => {
    change({ do: 'begin', draft: next })
    setStarted({ ...started, leftOff: null })
    void clearDraft()
  }
  return (
    <>
      <VoiceLeftovers
        leftovers={started.leftovers}
        onAdd={(spoken) => pick({ what: 'item', spoken })}
        onClose={() => setStarted({ ...started, leftovers: [] })}
      />
      <RestoredNote
        leftOff={started.leftOff}
        onClose={() => setStarted({ ...started, leftOff: null })}
        onStartEmpty={() => begin(EMPTY_DRAFT)}
      />
      {draft.bill === null && <HoldStrip {...section} onBegin={begin} />}
      <CustomerSection {...section} spokenName={draft.customer ? '' : started.spokenName} />
      <ItemsHeading {...section} />
    </>
  )
}
