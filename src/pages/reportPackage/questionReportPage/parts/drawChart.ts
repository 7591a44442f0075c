import { findAll, getMultiValue, lineChart, node, type Layer } from 'chartist'

export interface ChartOptions {
  color: string
  /** The space around the chart and its labels, in pixels. */
  grid: { left: number; right: number; top: number; bottom: number }
  xAxis: { data: string[] }
  /** A value for each label of the axis. */
  series: { data: number[] }[]
}

const pointValues: Layer = {
  type: 'pointValues',
  coordinates: ['cartesian'],
  series: [],
  compose: () => [],
  annotate: (drawn) =>
    drawn
      .flatMap((part) => findAll(part, { role: 'point' }))
      .map(({ ctx: { x, y, value } }) =>
        node('text', { x, y: y - 10 }, 'point-value').text(String(getMultiValue(value, 'y'))),
      ),
}

/** Draws smooth lines over the full width, with each value above its point. They adapt to the size of `box` until `destroy()`. */
export function drawChart(box: Element, { grid, xAxis, series }: ChartOptions) {
  const lines = series.map(({ data }) => [...data])
  // If all values are 0, the axis still needs a height.
  const high = Math.max(4, ...lines.flat())
  return lineChart(
    box,
    { labels: [...xAxis.data], series: lines },
    {
      low: 0,
      high,
      fullWidth: true,
      showArea: true,
      labels: 'svg',
      chartPadding: { ...grid },
      axisX: { showGrid: false, offset: 20, labelOffset: { x: 0, y: 6 } },
      axisY: {
        onlyInteger: true,
        scaleMinSpace: 32,
        offset: String(Math.ceil(high)).length * 6 + 10,
        labelOffset: { x: -4, y: 5 },
      },
      layers: { above: [pointValues] },
    },
  )
}
