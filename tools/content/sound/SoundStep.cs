using System.Text.Json;
using System.Text.Json.Serialization;
using Holm.Content.Build;

namespace Holm.Content.Sound;

/// <summary>Plays every recipe of a file: "merge" of battle.json becomes sound/battle/merge.sound, or merge-1.sound and so on when it rises.</summary>
public static class SoundStep
{
    private static readonly JsonSerializerOptions s_options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    // Decibels. The effects of a file are a family.
    private const float MostApart = 6;

    /// <summary>A sound of a recipe: its path without ending, how many semitones it is higher than written, and whose own tracks it has.</summary>
    private sealed record Version(string Path, string Name, Recipe Recipe, int Transpose = 0, string? Tracks = null);

    public static void Run(StepRun run, string file)
    {
        var sounds = Read(run.Sources, file);
        var middle = sounds.Select(sound => sound.Recipe.Loudness).Order().ElementAtOrDefault(sounds.Count / 2);
        Parallel.ForEach(
            sounds,
            sound =>
            {
                try
                {
                    if (!sound.Recipe.Loop && Math.Abs(sound.Recipe.Loudness - middle) > MostApart)
                        throw new FormatException($"its loudness is more than {MostApart} from {middle}, the middle of this file");
                    run.Write(sound.Path + ".sound", Mixer.Render(sound.Recipe, sound.Transpose, sound.Tracks));
                }
                catch (FormatException error)
                {
                    run.Problems.Add(file, 0, $"{sound.Name}: {error.Message}");
                }
            }
        );
    }

    /// <summary>The sounds that there will be, by the path under which tables name them.</summary>
    public static IEnumerable<string> Names(Sources sources) => Files(sources).SelectMany(file => Read(sources, file)).Select(s => s.Path);

    public static IEnumerable<string> Files(Sources sources) => sources.In("sound", ".json");

    private static List<Version> Read(Sources sources, string file)
    {
        var recipes = sources.Read(file, bytes => JsonSerializer.Deserialize<Dictionary<string, Recipe>>(bytes, s_options)!);
        return [.. recipes.SelectMany(r => Versions(Path.ChangeExtension(file, null), r.Key, r.Value))];
    }

    private static IEnumerable<Version> Versions(string folder, string name, Recipe recipe)
    {
        var path = $"{folder}/{name}";
        var plain =
            recipe.Rise.Length == 0
                ? [new(path, name, recipe)]
                : recipe.Rise.Select((semitones, i) => new Version($"{path}-{i + 1}", name, recipe, semitones));
        var own = recipe.Tracks.Select(track => track.Only).OfType<string>().Distinct();
        return plain.Concat(own.Select(tracks => new Version($"{path}-{tracks}", name, recipe, Tracks: tracks)));
    }
}
