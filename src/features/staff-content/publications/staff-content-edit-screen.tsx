/*
 * Picks the editor that the route's parameters ask for. The template is looked at only when
 * contentEditMode finds neither a story nor an id, so it can't take the place of an existing item.
 */
import { useLocalSearchParams } from 'expo-router';
import { EditorRefusal } from './components/editor-pages';
import { ItemEditor } from './components/item-editor';
import { NewItemForm } from './components/new-item-form';
import { OfferStoryEditor } from './components/offer-story-editor';
import { RelocationEditor } from './components/relocation-editor';
import { contentEditMode } from './content-views';

export function StaffContentEditScreen() {
  const params = useLocalSearchParams<{ id?: string; story?: string; template?: string }>();
  const mode = contentEditMode(params);
  switch (mode.kind) {
    case 'edit':
      // Keyed by id, so a change of item mounts a fresh editor instead of keeping the last one's
      // state.
      return <ItemEditor key={mode.id} id={mode.id} />;
    case 'story':
      return <OfferStoryEditor key={mode.id} id={mode.id} />;
    case 'badStory':
      return <EditorRefusal />;
    case 'new':
      return params.template === 'relocation' ? <RelocationEditor /> : <NewItemForm />;
  }
}
