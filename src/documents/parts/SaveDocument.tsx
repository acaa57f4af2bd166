import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Guided } from '#/ui/page/GuideAnchor'
import { Words } from '#/ui/Words'

interface SaveDocumentProps {
  label: string
  isBusy: boolean
  online: boolean
  /** Something that it sends is still being read. */
  isWaiting?: boolean
  /** The name under which the guide shows the button. */
  guide?: string
  onPress: () => void
}

/** The button at the foot of a document that only the server can keep. */
export function SaveDocument({
  label,
  isBusy,
  online,
  isWaiting = false,
  guide,
  onPress,
}: SaveDocumentProps) {
  return (
    <>
      {!online && (
        <Words>
          {tr('Saving needs a connection. What you typed stays here until it is back.')}
        </Words>
      )}
      <Guided guide={guide}>
        <Btn
          label={isBusy ? tr('Saving…') : label}
          disabled={isBusy || !online || isWaiting}
          onPress={onPress}
        />
      </Guided>
    </>
  )
}
