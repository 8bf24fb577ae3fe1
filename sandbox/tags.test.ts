import { isTag, tagsFor } from './tags';

test.each([
  ['Ann Lee', ['annlee', 'annlee01', 'the_annlee']],
  ['Bo', ['bo01', 'the_bo']],
  [
    'Maximiliane O’Featherstonehaugh',
    ['maximilianeofeatherstoneh', 'maximilianeofeatherston01', 'the_maximilianeofeatherst'],
  ],
])('each tag suggested to %s can be taken', (name, tags) => {
  expect(tagsFor(name, '01')).toEqual(tags);
  expect(tags.every(isTag)).toBe(true);
});
