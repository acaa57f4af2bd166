export const JOB_KINDS = ['TAILOR', 'EVENT', 'PRINT'] as const
export type JobKind = (typeof JOB_KINDS)[number]

const SECTION_OF: Readonly<Record<JobKind, string>> = {
  TAILOR: 'tailoring',
  EVENT: 'events',
  PRINT: 'printing',
}

/** The kinds of jobs that a shop takes, by its trade and the sections that it chose. */
export function kindsFor(
  trade: string | null,
  sections: readonly string[] | null | undefined,
): readonly JobKind[] {
  if (trade === 'garments') return ['TAILOR']
  if (trade !== 'services') return []
  return JOB_KINDS.filter((kind) => sections?.includes(SECTION_OF[kind]))
}

/** What is kept with a new job: only a shop of services says what kind each of its jobs is. */
export const onlyKind = (
  trade: string | null,
  sections: readonly string[] | null | undefined,
): JobKind | null => {
  const kinds = kindsFor(trade, sections)
  return trade === 'services' && kinds.length === 1 ? (kinds[0] ?? null) : null
}
