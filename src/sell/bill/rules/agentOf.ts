import { textOf } from '#/billing/textOf'
import { type FieldValues, withField } from '#/trade/rules/withField'

type Fields = Readonly<Record<string, unknown>> | null | undefined

const agentIn = (fields: Fields): string => textOf(fields?.['agentName']).trim()

/** The header with the customer's own agent, unless somebody typed another than that of the customer before. */
export function withAgentOf(header: FieldValues, before: Fields, now: Fields): FieldValues {
  const [there, own] = [agentIn(header), agentIn(now)]
  const isTyped = there !== '' && there !== agentIn(before)
  return isTyped || there === own ? header : withField(header, 'agentName', own)
}
