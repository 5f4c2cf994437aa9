/*
 * Lays out a table from estimated text widths, without measuring any text first. The longest word
 * in each column gives a length in letters, which becomes a minimum width. The sum of these goes
 * to a sideways scroller, which stretches the table when there is room and otherwise scrolls it.
 * Cells take percentages of the sum, so the columns line up across rows in both cases. The caller
 * passes in the function that renders a cell's blocks, so a cell can hold whatever that function
 * handles, even another table.
 */
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { ArrowButton } from '../ArrowButton';
import { useTextScale } from '../Text';
import { between, colors, hp, type } from '../theme';
import { type Block, type Cell } from './readHtml';

interface Props {
  /**
   * Each cell carries its own starting column and span, which set its width. One that is continued
   * gets no line above it and so looks joined to the cell over it.
   */
  rows: Cell[][];
  renderBlock: (block: Block, index: number) => ReactNode;
}

const cellPadding = 6;

/** A full-width table. It scrolls sideways if it can't fit without breaking words. */
export function RichTable({ rows, renderBlock }: Props) {
  // Includes the user's text scale, so larger text also widens the columns.
  const letterWidth = 0.62 * type.body.fontSize * useTextScale();
  // With letters 10 wide, a column of 5 letters gets 5 * 10 + 2 * 6 + 1 = 63. The last 1 leaves
  // room for the line between columns.
  const widths = columnLengths(rows).map((length) => length * letterWidth + 2 * cellPadding + 1);
  // The end is exclusive, and without it the sum runs to the last column. For widths of 63, 33 and
  // 53, columns 1 and 2 together give 86 and the total is 149.
  const widthOf = (from: number, to?: number) =>
    widths.slice(from, to).reduce((sum, width) => sum + width, 0);
  const total = widthOf(0);
  return (
    <SideScroll minWidth={total}>
      <View role="table" style={styles.table}>
        {rows.map((row, index) => (
          <View key={index} role="row" style={styles.row}>
            {row.map(({ blocks, header, column, colSpan, continued }) => (
              <View
                key={column}
                role={header && blocks.length > 0 ? 'columnheader' : 'cell'}
                style={[
                  styles.cell,
                  header && styles.header,
                  !continued && index > 0 && styles.lineAbove,
                  column > 0 && styles.lineBefore,
                  { width: `${(100 * widthOf(column, column + colSpan)) / total}%` },
                ]}
              >
                {blocks.map(renderBlock)}
              </View>
            ))}
          </View>
        ))}
      </View>
    </SideScroll>
  );
}

/** Scrolls sideways, with arrow buttons because most devices hide the scroll bar. */
function SideScroll({ minWidth, children }: { minWidth: number; children: ReactNode }) {
  const { label } = useTexts();
  const view = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [offset, setOffset] = useState(0);
  // The width is 0 until the first layout, so the arrows don't flash up before it is known. The
  // spare 1 absorbs rounding.
  const overflows = width > 0 && minWidth > width + 1;
  // Moves by a share of the visible width, counted from the last reported offset. In a view 300
  // wide, a share of 0.7 moves 210, so some of the columns just read stay in sight.
  const scrollBy = (share: number) => view.current?.scrollTo({ x: offset + share * width });
  return (
    <View>
      <ScrollView
        ref={view}
        horizontal
        tabIndex={overflows ? 0 : undefined}
        scrollEventThrottle={32}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        contentContainerStyle={[styles.content, { width: minWidth }]}
      >
        {children}
      </ScrollView>
      {overflows && (
        <View style={styles.arrows}>
          <ArrowButton
            label={label('previousColumns')}
            disabled={offset < 1}
            onPress={() => scrollBy(-0.7)}
          />
          <ArrowButton
            forward
            label={label('nextColumns')}
            disabled={offset + width > minWidth - 2}
            onPress={() => scrollBy(0.7)}
          />
        </View>
      )}
    </View>
  );
}

/** Caps a column's width. In Japanese, Chinese and Thai a "word" can be a whole sentence. */
const maxWordLength = 12;

/** Returns how many letters wide each column must be so that no word is broken. */
function columnLengths(rows: Cell[][]): number[] {
  const lengths: number[] = [];
  for (const { blocks, column, colSpan } of rows.flat()) {
    const longest = blocks.reduce((most, block) => Math.max(most, longestWord(block)), 0);
    // A spanning cell divides its longest word among its columns: 10 letters over 2 columns ask
    // for 5 each. Later rows can widen a column but never narrow it.
    for (let index = column; index < column + colSpan; index += 1) {
      lengths[index] = Math.max(lengths[index] ?? 0, between(2, longest / colSpan, maxWordLength));
    }
  }
  return lengths;
}

/**
 * Pictures, pages and nested tables have no words to count, so they ask for the full cap.
 */
function longestWord(block: Block): number {
  if (block.kind !== 'text') return maxWordLength;
  // The spans are joined first, because a word can change style halfway: "wa" and a bold "ter"
  // must count as 5 letters. An icon counts as two.
  const text = block.spans.map((span) => (span.icon ? 'xx' : span.text)).join('');
  // A CJK character is about as wide as two letters.
  const words = text.replace(/[\u3000-\u9fff\uac00-\ud7af]/g, 'xx').split(/[ \n]/);
  const longest = words.reduce((most, word) => Math.max(most, word.length), 0);
  // Bold letters are wider than the estimate, which would break a short header.
  const extra = block.spans.some((span) => span.bold) ? 1 : 0;
  // Each list level adds two letters for its mark and indentation. A bold "water" in a first-level
  // item gives 5 + 1 + 2 = 8.
  return longest + extra + 2 * block.depth;
}

/**
 * The growing content lets a narrow table fill a wide view, since its set width is then only a
 * starting size.
 */
const styles = StyleSheet.create({
  arrows: { flexDirection: 'row', justifyContent: 'flex-end' },
  content: { flexGrow: 1 },
  table: { borderColor: colors.line, borderWidth: 1, flex: 1 },
  row: { flexDirection: 'row' },
  cell: { borderColor: colors.line, gap: hp(6), padding: cellPadding },
  header: { backgroundColor: colors.line },
  lineAbove: { borderTopWidth: 1 },
  lineBefore: { borderLeftWidth: 1 },
});
