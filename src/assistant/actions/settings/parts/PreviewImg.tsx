import { useSample } from '#/settings/business/parts/useSample'
import { SamplePicture } from '#/settings/business/parts/SamplePicture'

interface PreviewImgProps {
  template: string
  label: string
  doc: string
  online: boolean
}

/** A page in a layout, with the shop's own details. */
export function PreviewImg({ template, label, doc, online }: PreviewImgProps) {
  const sample = useSample(template, doc, 240, null, true, online)
  return <SamplePicture sample={sample} online={online} label={label} />
}
