import { exportInsight } from '../client'
import { FileButtons } from './FileButtons'

interface ShareButtonsProps {
  /** The view, and what was chosen in it. */
  params: Readonly<Record<string, string | number | undefined>>
}

/** A view of the insights as a file that the server makes. */
export const ShareButtons = ({ params }: ShareButtonsProps) => (
  <FileButtons
    make={(format) => exportInsight(params, format)}
    nameOf={(format) => {
      const name = [params['report'], params['by'], params['kind']].filter(Boolean).join('-')
      return `kelmora-${name}.${format}`
    }}
  />
)
