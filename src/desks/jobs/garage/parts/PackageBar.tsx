/*
 * Offers the saved service packages to put on a job, and saves the job's present lines as a new
 * package. Applying is left to the parent through onApply, since the parent owns the lines. Saving
 * opens a small form for the name; the lines are read from the parent when that form is checked
 * and sent.
 */
import { useState } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { needed, words } from '#/desks/kit/rules/fields'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import {
  type JobLineBody,
  listServicePackages,
  saveServicePackage,
  type ServicePackage,
} from '../../client'
import { type LabourExtras, labourExtrasBody } from '../rules/labourExtras'

interface PackageBarProps {
  /** The job's lines as they are sent; none where they cannot be read. */
  lines: () => readonly JobLineBody[]
  /** When the next service is due is part of the package. */
  labour: LabourExtras | null
  /**
   * Gets the whole package, with its lines and the service intervals.
   */
  onApply: (chosen: ServicePackage) => void
  disabled: boolean
}

/** The services that a garage does again and again, each with its labour and parts. */
export function PackageBar({ lines, labour, onApply, disabled }: PackageBarProps) {
  const load = useLoad(listServicePackages)
  // The same button opens and closes the naming form. The form is also given a way to close itself
  // through CloseForm.
  const [isNaming, setNaming] = useState(false)
  return (
    <Card gap={8}>
      <Body strong>{tr('Service packages')}</Body>
      <Answer load={load} rows={1} offline={tr('Packages need the internet.')}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <Body dim>
                {tr(
                  'No package saved yet. Put the labour and parts of a periodic service on this job, then save them as a package.',
                )}
              </Body>
            )}
            {items.map((item) => (
              <Btn
                key={item.id}
                kind="ghost"
                label={trf('Add {0}', item.name)}
                disabled={disabled}
                onPress={() => onApply(item)}
              />
            ))}
          </>
        )}
      </Answer>
      <Btn
        kind="ghost"
        label={tr('Save these lines as a package')}
        disabled={disabled}
        onPress={() => setNaming(!isNaming)}
      />
      {isNaming && (
        <CloseForm value={() => setNaming(false)}>
          <NewPackage lines={lines} labour={labour} />
        </CloseForm>
      )}
    </Card>
  )
}

/**
 * The name is the only thing typed; the rest of the package is taken from the job.
 */
const PACKAGE = { name: needed(words(trk('Name of the package'), 80)) }

/**
 * lines is a function and not a list, so the form works with the lines as they are at that moment,
 * even if they changed after it was opened.
 */
function NewPackage({ lines, labour }: Pick<PackageBarProps, 'lines' | 'labour'>) {
  const form = useDeskForm({
    sends: 'POST /job-orders/packages',
    record: 'new',
    fields: PACKAGE,
    doing: tr('save packages'),
    // An empty list stops the save. The parent also gives an empty list when its lines cannot be
    // read, so the same sentence appears then.
    check: () =>
      lines().length > 0 ? null : tr('Put the labour and parts of the service on this job first.'),
    send: ({ name }, keyed) => {
      // The job's names for the intervals differ from those of a package, so nextAfterKm is sent
      // as afterKm and nextAfterMonths as afterMonths. Without labour boxes both stay undefined
      // and the package has no interval.
      const { nextAfterKm: afterKm, nextAfterMonths: afterMonths } = labour
        ? labourExtrasBody(labour).body
        : {}
      return saveServicePackage({ name, lines: lines(), afterKm, afterMonths }, keyed)
    },
  })
  return (
    <>
      <Boxes of={form} names={['name']} />
      <FormFoot form={form} label={tr('Save package')} kind="ghost" />
    </>
  )
}
