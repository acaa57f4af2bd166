/*
 * Lists the saved service packages, each with a line of facts and a button that removes it after a
 * question. Packages are not made here: they come from the lines of a job, and a note explains
 * this to users who may make one. The list is loaded when the view opens, and the caller supplies
 * the words for when there is no connection.
 */
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { listServicePackages, removeServicePackage, type ServicePackage } from '../../client'

/**
 * An interval that is null or undefined is left out, so a package with 4 lines and only a km
 * interval of 5000 reads "4 lines" and "next service after 5000 km". The checks are against null,
 * not falsiness, so a 0 would still be shown.
 */
const factsOf = ({ lines, afterKm, afterMonths }: ServicePackage): string =>
  dotted([
    trf('{0} lines', lines.length),
    afterKm != null && trf('next service after {0} km', afterKm),
    afterMonths != null &&
      trf('next service after {0} month{1}', afterMonths, pluralS(afterMonths)),
  ])

interface PackagesViewProps {
  /** What is said without a connection. */
  offline: string
}

/** The services that the garage does again and again. */
export function PackagesView({ offline }: PackagesViewProps) {
  const load = useLoad(listServicePackages)
  // Asks about the same request that saving a package sends. It decides only about the note; the
  // Remove button names its own DELETE request.
  const mayMake = useMayDo('POST /job-orders/packages')
  return (
    <Answer load={load} rows={3} offline={offline}>
      {({ items }) => (
        <>
          {mayMake && (
            <Note>
              {tr(
                'A package is a periodic service you sell again and again: its labour and parts, and when the next one is due. Make one from a job: put the lines on the job, then press "Save these lines as a package".',
              )}
            </Note>
          )}
          {items.length === 0 && <Body dim>{tr('No package saved yet.')}</Body>}
          {items.map((item) => (
            <Card key={item.id} gap={6}>
              <Body strong>{item.name}</Body>
              <Body dim>{factsOf(item)}</Body>
              <DeedButton
                kind="danger"
                label={tr('Remove')}
                title={trf('Remove {0}?', item.name)}
                asks={tr('Jobs that were made with it keep their lines.')}
                sends={`DELETE /job-orders/packages/${item.id}`}
                doing={tr('save packages')}
                send={(keyed) => removeServicePackage(item.id, keyed)}
              />
            </Card>
          ))}
        </>
      )}
    </Answer>
  )
}
