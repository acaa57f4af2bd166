import { useWhole } from '#/desks/kit/useWhole'
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { listProjects } from '../client'
import { projectChoices } from '../rules/projectCharge'

interface ProjectChargeProps {
  /** Empty for none. */
  value: string
  onChange: (id: string) => void
  label?: string
  /** Goods come back from it: what is left over does so once the work is done, too. */
  isBack?: boolean
}

/** After some years hundreds are done. */
const LAST_DONE = 5

/** Asks which project or site a document is charged to, in trades that have them. */
export function ProjectCharge(props: ProjectChargeProps) {
  const { profile, ready } = useTradeView()
  return ready && profile.docs?.includes('contractProject') ? <Projects {...props} /> : null
}

function Projects({ value, onChange, label, isBack = false }: ProjectChargeProps) {
  const { data, loading } = useWhole((page) => listProjects({ page, status: 'open' }))
  const done = useLoad(isBack ? () => listProjects({ status: 'COMPLETED' }) : null, [isBack])
  const rows = [...(data?.items ?? []), ...(done.data?.items ?? []).slice(0, LAST_DONE)]
  const none = loading && !data ? tr('Reading projects…') : tr('No project / site')
  return (
    <>
      <Section>{label ?? tr('Charge to project / site')}</Section>
      <Chips
        options={[
          ['', none] as const,
          ...projectChoices(rows, value).map((choice) => [choice.id, choice.label] as const),
        ]}
        value={value}
        onChange={onChange}
      />
    </>
  )
}
