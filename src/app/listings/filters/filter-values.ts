import { isRecord } from '../../core/common/records';
import { workspaceTime } from '../../core/time/workspace-time';

/** Functions that read the value of a filter as a certain type. A value from a link can be anything. */

export function listOf(value: unknown): string[] {
  return Array.isArray(value) ? value.filter((item) => typeof item === 'string') : [];
}

export function textOf(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

export function recordOf(value: unknown): Record<string, unknown> {
  return isRecord(value) && !Array.isArray(value) ? value : {};
}

/** Returns the date in the time zone of the workspaces, or today if the value is not a date. */
export function dateOf(value: unknown): Date {
  const date = new Date(textOf(value));
  return Number.isNaN(date.getTime()) ? workspaceTime() : workspaceTime(date);
}
