import { useWhole } from '#/desks/kit/useWhole'
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { listProjects } from '../client'
import { projectChoices } from '../rules/projectCharge'

interface ProjectChargeProps {
  /** Empty for none. */
  value: string
  onChange: (id: string) => void
  label?: string
}

/** Asks which project or site a document is charged to, in trades that have them. */
export function ProjectCharge(props: ProjectChargeProps) {
  const { profile, ready } = useTradeView()
  return ready && profile.docs?.includes('contractProject') ? <Projects {...props} /> : null
}

function Projects({ value, onChange, label }: ProjectChargeProps) {
  const { data, loading } = useWhole((page) => listProjects({ page, status: 'open' }))
  const none = loading && !data ? tr('Reading projects…') : tr('No project / site')
  return (
    <>
      <Section>{label ?? tr('Charge to project / site')}</Section>
      <Chips
        options={[
          ['', none] as const,
          ...projectChoices(data?.items, value).map((choice) => [choice.id, choice.label] as const),
        ]}
        value={value}
        onChange={onChange}
      />
    </>
  )
}
