/*
 * Lists the firm's branches, switches each one in or out of use, adds new ones and shows the
 * report by branch below. The list is loaded once for all the cards, while each card and the form
 * for a new branch send their own change. What may be typed for a new branch is set in one table
 * of fields, which also cleans up the code.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { Err } from '#/desks/kit/Err'
import { FormFoot } from '#/desks/kit/FormFoot'
import { asking, capitals, needed, words } from '#/desks/kit/rules/fields'
import { useDeed } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Card as FlushCard } from '#/ui/compact/Card'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { addLrBranch, editLrBranch, type LrBranch, listLrBranches } from '../client'
import { branchCodeOk } from '../rules/branchCode'
import { BranchReport } from './BranchReport'

/**
 * The keys are the names that the form's boxes are asked for by, so a key renamed here has to be
 * renamed in NewBranch too. Name and code are needed, the address is not.
 */
const BRANCH = {
  name: needed(words(trk('Branch name'), 80)),
  code: needed(
    asking(trk('2 to 6 capital letters or digits'), {
      ...capitals(trk('Branch code'), 6),
      // Stands after the spread on purpose: it overrides any read that capitals brings along.
      read: (raw: string) => {
        // "sur-1" stands in every receipt's number as SUR1.
        const code = raw.toUpperCase().replace(/[^A-Z0-9]/g, '')
        // Three answers: null if nothing is left, as of "--"; the cleaned code if branchCodeOk
        // takes it; undefined if something is left that is no good code. Null and undefined must
        // stay apart, for one is an empty box and the other a wrong entry.
        return code === '' ? null : branchCodeOk(code) ? code : undefined
      },
    }),
  ),
  address: words(trk('Address'), 200),
}

/** The offices that book and deliver; each numbers its own receipts. */
export function LrBranches() {
  const branches = useLoad(listLrBranches)
  return (
    <>
      <Section>{tr('BRANCHES')}</Section>
      <Note>
        {tr(
          'Each branch numbers its own lorry receipts with its code, like LR-SUR/26-27/00001. Pick the booking branch on the LR; it cannot be changed after the LR is numbered.',
        )}
      </Note>
      <Answer load={branches} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>
              {tr(
                'No branches yet. Without a branch, LRs are numbered LR/26-27/00001 for the whole firm.',
              )}
            </Note>
          ) : (
            items.map((branch) => <BranchCard key={branch.id} branch={branch} />)
          )
        }
      </Answer>
      <NewBranch />
      <BranchReport />
    </>
  )
}

/**
 * Only isActive can be changed here; the name, code and address are just shown. The switch has no
 * state of its own but follows the branch it is given.
 */
function BranchCard({ branch: { id, name, code, address, isActive } }: { branch: LrBranch }) {
  // Each card has its own deed, so a failure is told under the branch it belongs to, and one
  // branch being saved does not shut the other switches.
  const { busy, problem, run, mayDo } = useDeed({
    sends: `PATCH /consignment-notes/branches/${id}`,
    doing: tr('change the branches'),
  })
  return (
    <>
      <FlushCard flush>
        <SwitchRow
          first
          label={trf('{0} in use', name)}
          sub={[`${name} · ${code}`, address].filter(Boolean).join('\n')}
          value={isActive}
          onChange={(on) =>
            void run((keyed) => editLrBranch(id, { isActive: on }, keyed), { replaces: true })
          }
          disabled={busy || !mayDo}
        />
      </FlushCard>
      <Err text={problem} />
    </>
  )
}

/**
 * Kept apart from the list, so it is there while the branches load and when there are none yet.
 */
function NewBranch() {
  const form = useDeskForm({
    sends: 'POST /consignment-notes/branches',
    record: 'new',
    fields: BRANCH,
    doing: tr('change the branches'),
    send: addLrBranch,
  })
  return (
    <Card>
      <Boxes of={form} names={['name', 'code', 'address']} />
      <FormFoot form={form} label={tr('Add branch')} />
    </Card>
  )
}
