/*
 * Turns one list of permission names into two: known values in the order received, and the raw
 * names sorted.
 */
import * as v from 'valibot';
import { anyText, text } from '../reading';
import { permissions } from './permissions';

export type Permission = (typeof permissions)[number];

const known = v.fallback(v.picklist(permissions), 'unknown');

export const AccountPermissions = v.pipe(
  v.object({ campaignPermissions: v.array(anyText), newPermissions: v.array(text) }),
  v.transform(({ campaignPermissions, newPermissions: sortedPermissionNames }) => {
    const newPermissions = sortedPermissionNames.map((name): Permission => v.parse(known, name));
    // Sorts in place, so it must follow the mapping, which needs the order received.
    sortedPermissionNames.sort();
    return { campaignPermissions, newPermissions, sortedPermissionNames };
  }),
);
export type AccountPermissions = v.InferOutput<typeof AccountPermissions>;
