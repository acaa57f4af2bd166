import { Card } from '#/ui/page/Card'
import type { MySignature } from '#/settings/business/rules/printSettings'
import { PictureRow } from './PictureRow'
import { usePictures } from './usePictures'

interface OwnSignatureCardProps {
  /** Undefined while it loads. */
  mine: MySignature | null | undefined
  online: boolean
  reload: () => Promise<void>
}

const NOBODY = { name: '', designation: '' }

/** All that a member who does not run the shop can change of its bills: what they sign themselves. */
export function OwnSignatureCard({ mine, online, reload }: OwnSignatureCardProps) {
  const pictures = usePictures({ mine, signatory: NOBODY, reloadFor: reload })
  if (mine === undefined) return null
  return (
    <Card>
      <PictureRow
        first
        pictures={pictures}
        online={online}
        kind="mine"
        url={mine?.signatureImageUrl}
      />
    </Card>
  )
}
