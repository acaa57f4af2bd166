export const ProjectEdit = (_props: { id: string }) => null
