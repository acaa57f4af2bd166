import { isRecord } from '#/net/isRecord'
import { is403 } from '#/net/refusals'
import { type KeptCopy, keptCopy } from '#/store/keptCopy'
import { isLineFlag, listFlags } from '#/tax/returns/client'
import type { CaLevel } from '../rules/grants'
import type { CaProposal, ProposalFlag } from '../rules/suggestions'
import { type CaGrant, listCaGrants, listCaLevels, listCaProposals } from './client'

export interface CaSuggestion {
  proposal: CaProposal
  /** What the shop's own GST check says of the same line of a bill. */
  flag: ProposalFlag | null
}

export interface SeenSuggestions {
  savedAt: string
  list: readonly CaSuggestion[]
}

const listOf =
  <Item>() =>
  (value: unknown): readonly Item[] | null =>
    Array.isArray(value) ? (value as Item[]) : null

/** Two flags can name one line: the later one counts. */
export async function listCaSuggestions(): Promise<CaSuggestion[]> {
  const [proposals, flags] = await Promise.all([listCaProposals(), listFlags(4)])
  const byLine = new Map<string | undefined, ProposalFlag>(
    flags.items
      .filter(isLineFlag)
      .map(({ line, invoice }) => [
        line.id,
        { line, invoice: invoice ?? { invoiceNumber: null, party: null } },
      ]),
  )
  return proposals.map((proposal) => ({
    proposal,
    flag: byLine.get(proposal.invoiceLineId) ?? null,
  }))
}

const seenNow = (list: readonly CaSuggestion[]): SeenSuggestions => ({
  savedAt: new Date().toISOString(),
  list,
})

export const keptGrants = keptCopy<readonly CaGrant[]>({
  key: 'ca_grants_v1',
  ask: listCaGrants,
  clean: listOf<CaGrant>(),
  isGuarded: true,
})

/** An empty catalogue says nothing: the one that is kept stays in use. */
export const keptLevels = keptCopy<readonly CaLevel[]>({
  key: 'ca_levels_v1',
  ask: listCaLevels,
  isGuarded: true,
  clean: (value) => (Array.isArray(value) && value.length > 0 ? (value as CaLevel[]) : null),
})

export const keptSuggestions = keptCopy<SeenSuggestions>({
  key: 'ca_suggestions_v1',
  isGuarded: true,
  ask: async () => seenNow(await listCaSuggestions()),
  clean: (value) =>
    isRecord(value) && Array.isArray(value['list']) && typeof value['savedAt'] === 'string'
      ? (value as unknown as SeenSuggestions)
      : null,
})

export const keepSuggestions = (list: readonly CaSuggestion[]) =>
  keptSuggestions.take(async () => seenNow(list))

/** Asks the server and tells of a refusal. Whoever may not see it keeps no copy, either. */
export const askAndKeep =
  <T>(copy: KeptCopy<T>, ask: () => Promise<unknown>) =>
  async (): Promise<T> => {
    try {
      return await copy.take(ask)
    } catch (error) {
      if (is403(error)) void copy.refresh()
      throw error
    }
  }
