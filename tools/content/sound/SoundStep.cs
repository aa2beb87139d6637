using System.Text.Json;
using System.Text.Json.Serialization;
using Holm.Content.Build;

namespace Holm.Content.Sound;

/// <summary>Plays every recipe of a file: "merge" of battle.json becomes sound/battle/merge.wav, or merge-1.wav and so on when it rises.</summary>
public static class SoundStep
{
    private static readonly JsonSerializerOptions s_options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>A sound of a recipe: its path without ending, and how many semitones it is higher than written.</summary>
    private sealed record Version(string Path, string Name, Recipe Recipe, int Transpose);

    public static void Run(StepRun run, string file)
    {
        Parallel.ForEach(
            Read(run.Sources, file),
            sound =>
            {
                try
                {
                    run.Write(sound.Path + ".wav", Mixer.Render(sound.Recipe, sound.Transpose));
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

    private static IEnumerable<Version> Versions(string folder, string name, Recipe recipe) =>
        recipe.Rise.Length == 0
            ? [new($"{folder}/{name}", name, recipe, 0)]
            : recipe.Rise.Select((semitones, i) => new Version($"{folder}/{name}-{i + 1}", name, recipe, semitones));
}
