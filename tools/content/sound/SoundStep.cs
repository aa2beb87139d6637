using System.Text.Json;
using System.Text.Json.Serialization;
using Holm.Content.Build;

namespace Holm.Content.Sound;

/// <summary>Plays every recipe of a file: "merge" of battle.json becomes sound/battle/merge.wav, or merge-1.wav and so on when it rises.</summary>
public static class SoundStep
{
    private static readonly JsonSerializerOptions s_options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static void Run(StepRun run, string file)
    {
        Dictionary<string, Recipe> recipes;
        try
        {
            recipes = JsonSerializer.Deserialize<Dictionary<string, Recipe>>(run.Sources.Read(file), s_options)!;
        }
        catch (JsonException error)
        {
            run.Problems.Add(file, (int)(error.LineNumber ?? 0) + 1, error.Message.Split(" Path:")[0]);
            return;
        }
        var folder = Path.ChangeExtension(file, null);
        Parallel.ForEach(recipes.SelectMany(r => Versions(r.Key, r.Value).Select(v => (r.Key, r.Value, v.File, v.Transpose))), sound =>
        {
            var (name, recipe, output, transpose) = sound;
            try
            {
                run.Write($"{folder}/{output}.wav", Mixer.Render(recipe, transpose));
            }
            catch (FormatException error)
            {
                run.Problems.Add(file, 0, $"{name}: {error.Message}");
            }
        });
    }

    private static IEnumerable<(string File, int Transpose)> Versions(string name, Recipe recipe) =>
        recipe.Rise.Length == 0 ? [(name, 0)] : recipe.Rise.Select((semitones, i) => ($"{name}-{i + 1}", semitones));
}
