/**
 * The route pattern of a contract path. Builders encode their ids, so a parameter's name comes
 * back as `%3Aid`: `pattern(ORDER_PATHS.mineOne(':id'))` is `/me/orders/:id`.
 */
export const pattern = (path: string) => path.replaceAll('%3A', ':');
