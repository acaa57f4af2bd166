import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

/** What is wrong with the field above it. */
export const Fault = ({ children }: { children: string | undefined }) =>
  children ? (
    <Words tone="danger" alert>
      {tr(children)}
    </Words>
  ) : null
