import type { Proposal } from '../proposals'

/** What the assistant has prepared, and whom or what it is about: nobody gets two of the same. */
export type Draft = Pick<Proposal, 'valuePaise' | 'summary' | 'payload'> & { about: string }
