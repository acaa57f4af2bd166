import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { Card as FlushCard } from '#/ui/compact/Card'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { notSaved } from '#/ui/doc/notSaved'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { addLrBranch, editLrBranch, type LrBranch, listLrBranches } from '../client'
import { branchCodeOk } from '../rules/branchCode'
import { BranchReport } from './BranchReport'

/** The offices that book and deliver; each numbers its own receipts. */
export function LrBranches() {
  const { data, error, loading, reload } = useLoad(listLrBranches)
  const [changes, setChanges] = useState(0)
  const [busy, setBusy] = useState(false)

  async function run(change: () => Promise<unknown>): Promise<boolean> {
    setBusy(true)
    try {
      await change()
      await reload()
      setChanges((count) => count + 1)
      return true
    } catch (failure) {
      alert(tr('That did not work'), notSaved(failure))
      return false
    } finally {
      setBusy(false)
    }
  }

  const branches = data?.items
  return (
    <>
      <Section>{tr('BRANCHES')}</Section>
      <Note>
        {tr(
          'Each branch numbers its own lorry receipts with its code, like LR-SUR/26-27/00001. Pick the booking branch on the LR; it cannot be changed after the LR is numbered.',
        )}
      </Note>
      {!branches && loading && <LoadingRows rows={2} />}
      {!branches && !loading && Boolean(error) && <ErrorState onRetry={() => void reload()} />}
      {branches?.length === 0 && (
        <Note>
          {tr(
            'No branches yet. Without a branch, LRs are numbered LR/26-27/00001 for the whole firm.',
          )}
        </Note>
      )}
      {branches?.map((branch) => (
        <BranchCard
          key={branch.id}
          branch={branch}
          busy={busy}
          onSwitch={(isActive) => void run(() => editLrBranch(branch.id, { isActive }))}
        />
      ))}
      <NewBranch busy={busy} add={(branch) => run(() => addLrBranch(branch))} />
      <BranchReport changes={changes} />
    </>
  )
}

interface BranchCardProps {
  branch: LrBranch
  busy: boolean
  onSwitch: (isActive: boolean) => void
}

function BranchCard({ branch, busy, onSwitch }: BranchCardProps) {
  const { name, code, address, isActive } = branch
  return (
    <FlushCard flush>
      <SwitchRow
        first
        label={trf('{0} in use', name)}
        sub={[`${name} · ${code}`, address].filter(Boolean).join('\n')}
        value={isActive}
        onChange={onSwitch}
        disabled={busy}
      />
    </FlushCard>
  )
}

const EMPTY = { name: '', code: '', address: '' }

interface NewBranchProps {
  busy: boolean
  /** Tells whether the branch is there. */
  add: (branch: Parameters<typeof addLrBranch>[0]) => Promise<boolean>
}

function NewBranch({ busy, add }: NewBranchProps) {
  const [typed, setTyped] = useState(EMPTY)
  const { name, code, address } = typed
  const isOdd = code !== '' && !branchCodeOk(code)

  async function save(): Promise<void> {
    const place = address.trim()
    const isThere = await add({ name: name.trim(), code, ...(place && { address: place }) })
    if (isThere) setTyped(EMPTY)
  }
  const box = (field: keyof typeof EMPTY, label: string, maxLength: number) => ({
    placeholder: label,
    value: typed[field],
    maxLength,
    editable: !busy,
    onChangeText: (text: string) => setTyped((now) => ({ ...now, [field]: text })),
  })
  return (
    <Card gap={10}>
      <Input {...box('name', tr('Branch name'), 80)} />
      <Input
        {...box('code', tr('Branch code'), 6)}
        autoCapitalize="characters"
        onChangeText={(text) =>
          setTyped((now) => ({ ...now, code: text.toUpperCase().replace(/[^A-Z0-9]/g, '') }))
        }
      />
      {isOdd && <Words tone="danger">{tr('2 to 6 capital letters or digits')}</Words>}
      <Input {...box('address', tr('Address'), 200)} />
      <Btn
        label={tr('Add branch')}
        disabled={busy || name.trim() === '' || !branchCodeOk(code)}
        onPress={() => void save()}
      />
    </Card>
  )
}
