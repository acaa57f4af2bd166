import type { Request } from '../../frame/area'

/** Customers reach this server where the shop's phones do. */
export const originOf = ({ header }: Pick<Request, 'header'>): string =>
  `http://${header('Host') ?? 'localhost'}`
