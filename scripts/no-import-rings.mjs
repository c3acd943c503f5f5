import { existsSync, readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import ts from 'typescript';

/** Reports files that import each other, even through other files, because they can only be understood together. */
export const noImportRings = {
  meta: { type: 'problem', schema: [] },
  create: ({ filename, report, sourceCode }) => ({
    Program(node) {
      // Read the imports again, because an editor checks the file after each change, even before it is saved.
      known.set(filename, importsIn(filename, sourceCode.text));
      const ring = wayBackTo(filename);
      if (ring) {
        const names = ring.map((file) => relative(dirname(filename), file)).join(', then ');
        report({ node, message: `This file imports itself by way of ${names}.` });
      }
    },
  }),
};

/** Returns the shortest chain of imports that leads back to the file, or undefined if there is none. */
function wayBackTo(start) {
  const seen = new Set();
  let ways = [[start]];
  while (ways.length > 0) {
    const longer = [];
    for (const way of ways) {
      for (const file of importsOf(way.at(-1))) {
        if (file === start) {
          return way.slice(1);
        }
        if (!seen.has(file)) {
          seen.add(file);
          longer.push([...way, file]);
        }
      }
    }
    ways = longer;
  }
  return undefined;
}

/** The imports of each file that was read so far. */
const known = new Map();

function importsOf(file) {
  if (!known.has(file)) {
    known.set(file, importsIn(file, readFileSync(file, 'utf8')));
  }
  return known.get(file);
}

function importsIn(file, text) {
  return ts
    .preProcessFile(text, true, true)
    .importedFiles.filter(({ fileName }) => fileName.startsWith('.'))
    .map(({ fileName }) => resolve(dirname(file), `${fileName}.ts`))
    .filter(existsSync);
}
