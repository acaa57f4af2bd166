import { trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'

interface MoreFoundProps {
  shown: number
  total: number | undefined
}

/** Says that a list has more rows than stand on the screen. */
export const MoreFound = ({ shown, total = shown }: MoreFoundProps) =>
  total > shown ? (
    <Body dim>{trf('{0} of {1} are shown. Search to find the others.', shown, total)}</Body>
  ) : null
