namespace Holm.Server;

/// <summary>All chance, from a generator that a test can seed.</summary>
internal sealed class Draws(Random random)
{
    /// <summary>Draws that come out the same whenever they are made with these numbers, such as a role and a day.</summary>
    public static Draws Lasting(params ReadOnlySpan<long> numbers)
    {
        var seed = 0UL;
        foreach (var number in numbers)
        {
            seed = unchecked((seed + (ulong)number + 0x9E3779B97F4A7C15) * 0xBF58476D1CE4E5B9);
            seed ^= seed >> 31;
        }
        return new Draws(new Random((int)(seed >> 33)));
    }

    /// <summary>The chance of each, from the same weights that <see cref="Pick"/> draws by.</summary>
    public static List<(T Item, double Chance)> Odds<T>(IEnumerable<T> items, Func<T, long> weight)
    {
        var all = items.ToList();
        var total = Math.Max(1, all.Sum(weight));
        return all.ConvertAll(item => (item, (double)weight(item) / total));
    }

    /// <summary>Both ends can come.</summary>
    public int Between(int least, int most) => (int)random.NextInt64(least, most + 1L);

    public double Fraction() => random.NextDouble();

    public bool Chance(double chance) => random.NextDouble() < chance;

    public T OneOf<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];

    public T Pick<T>(IEnumerable<T> items, Func<T, long> weight) => PickSome(items, weight, 1).Single();

    /// <summary>Different ones; fewer when no more have a weight.</summary>
    public List<T> PickSome<T>(IEnumerable<T> items, Func<T, long> weight, int count)
    {
        var (left, picked) = (items.Where(item => weight(item) > 0).ToList(), new List<T>());
        while (picked.Count < count && left.Count > 0)
        {
            var hit = random.NextInt64(left.Sum(weight));
            var index = left.FindIndex(item => (hit -= weight(item)) < 0);
            picked.Add(left[index]);
            left.RemoveAt(index);
        }
        return picked;
    }

    public T[] Shuffled<T>(IEnumerable<T> items)
    {
        var all = items.ToArray();
        random.Shuffle(all);
        return all;
    }
}
