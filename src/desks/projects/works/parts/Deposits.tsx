export const Deposits = (_props: { projectId: string }) => null
