export function findBrowser(): string | undefined;
export function findOrInstallBrowser(): string | undefined;
export function hasWebKit(): boolean;
export function findOrInstallWebKit(): boolean;
