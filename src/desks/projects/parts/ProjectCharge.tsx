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
}

/** Asks which project or site a document is charged to, in trades that have them. */
export function ProjectCharge({ value, onChange, label }: ProjectChargeProps) {
  const { profile, ready } = useTradeView()
  const isOffered = ready && Boolean(profile.docs?.includes('contractProject'))
  const { data, loading } = useLoad(isOffered ? () => listProjects({ status: 'open' }) : null, [
    isOffered,
  ])
  if (!isOffered) return null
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
