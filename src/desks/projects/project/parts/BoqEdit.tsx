export const BoqEdit = (_props: { id: string }) => null
