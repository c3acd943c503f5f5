import { placeTime } from '../../core/common/place-time';
import { isRecord } from '../../core/common/records';

/** The value of a filter in the form that its type says; links may hold anything. */

export function listOf(value: unknown): string[] {
  return Array.isArray(value) ? value.filter((item) => typeof item === 'string') : [];
}

export function textOf(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

export function recordOf(value: unknown): Record<string, unknown> {
  return isRecord(value) && !Array.isArray(value) ? value : {};
}

/** A day of the workspaces' calendar: today when there is no date. */
export function dateOf(value: unknown): Date {
  const date = new Date(textOf(value));
  return Number.isNaN(date.getTime()) ? placeTime() : placeTime(date);
}
