import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Words } from '#/ui/Words'

/** What the server finds wrong with an RA bill that is not saved yet. */
export const Problems = ({ of: problems }: { of: readonly string[] }) =>
  problems.map((problem) => (
    <Words key={problem} tone="danger">
      {serverSentence(problem, tr, trf)}
    </Words>
  ))
