import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

/** Why a sale was not saved; it stays while the form is put right. */
export const SaleProblem = ({ problem }: { problem: string }) =>
  problem === '' ? null : (
    <>
      <Words tone="danger">{tr('Could not save the sale')}</Words>
      <Words tone="danger" alert>
        {problem}
      </Words>
    </>
  )
