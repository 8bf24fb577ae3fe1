const FORM = /^(\d+(?:\.\d+){0,3})(-[\w.-]+)?(?:\+[\w.-]+)?$/;

function parse(version: string) {
  const match = FORM.exec(version.trim());
  if (!match) throw new Error(`"${version}" is no version`);
  return { numbers: match[1]!.split('.').map(Number), isPreRelease: match[2] !== undefined };
}

/** Whether the first version comes before the second. "4.1" equals "4.1.0"; "4.1-beta" comes before "4.1". */
export function isLowerVersion(version: string, than: string): boolean {
  const [a, b] = [parse(version), parse(than)];
  for (let part = 0; part < 4; part++) {
    const difference = (a.numbers[part] ?? 0) - (b.numbers[part] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return a.isPreRelease && !b.isPreRelease;
}
