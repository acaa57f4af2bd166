import { Words } from '#/ui/Words'

/** Why something was not done. */
export const Err = ({ text }: { text?: string | undefined }) =>
  text ? (
    <Words tone="danger" alert>
      {text}
    </Words>
  ) : null
