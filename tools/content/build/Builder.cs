/*
 * Compares the manifest of the last build with the sources and the planned steps, runs in parallel
 * those that differ, and writes a new manifest. Steps that are still valid carry their old stamp
 * over. Left-overs can be deleted only after all steps have run, since only then are all wanted
 * outputs known, and the manifest is saved last.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Holm.Content.Build;

/// <summary>Runs the steps whose inputs have changed, side by side, and clears away what no step makes any more.</summary>
/// <param name="version">Names all code that takes part: while it and the files stay the same there is nothing to do.</param>
public sealed class Builder(string source, string target, string version, TextWriter log)
{
    public bool Build(Func<Sources, Problems, IEnumerable<Step>> plan)
    {
        var watch = Stopwatch.StartNew();
        var before = Manifest.Load(target);
        var sources = new Sources(source, before.Files);
        // The quick way out, before anything is planned. A build with errors is saved as not
        // complete and so never passes here; a deleted output also forces a closer look.
        if (before.Complete && before.Version == version && sources.Unchanged && before.Steps.Values.All(HasOutputs))
        {
            log.WriteLine("Content is up to date.");
            return true;
        }

        var problems = new Problems();
        var after = new Manifest { Version = version };
        var due = new List<(Step Step, string Inputs, string Code)>();
        try
        {
            foreach (var step in plan(sources, problems))
            {
                var done = before.Steps.GetValueOrDefault(step.Name);
                var inputs = InputsOf(step, sources);
                // Reading code takes a second, which most builds can spare: nothing in it has changed.
                var code = done != null && before.Version == version ? done.Code : CodeVersion.Of(step.Run, step.Reflected);
                // A new version alone does not make a step due: its own code is then hashed again,
                // and if that and the inputs are the same, the old stamp stays.
                if (done != null && done.Inputs == inputs && done.Code == code && HasOutputs(done))
                    after.Steps[step.Name] = done;
                else
                    due.Add((step, inputs, code));
            }
        }
        catch (SlipException slip)
        {
            // A slip while planning ends the build before any step runs, so the old outputs and
            // manifest stay as they were.
            problems.Add(slip);
            return Report(problems, 0, watch.Elapsed);
        }

        Directory.CreateDirectory(target);
        Parallel.ForEach(
            due,
            item =>
            {
                // A failed step gets empty inputs, which match no hash, so it is due again next
                // time. It keeps its former outputs in the stamp, or RemoveLeftOvers would delete
                // the last good files.
                var result = Run(item.Step, sources, problems) is { } outputs
                    ? new StepStamp(item.Inputs, item.Code, outputs)
                    : new StepStamp("", item.Code, before.Steps.GetValueOrDefault(item.Step.Name)?.Outputs ?? []);
                lock (after)
                    after.Steps[item.Step.Name] = result;
            }
        );
        RemoveLeftOvers(before, after);
        foreach (var file in sources.All)
            after.Files[file] = sources.Stamp(file);
        after.Complete = !problems.Any;
        after.Save(target);
        return Report(problems, due.Count, watch.Elapsed);
    }

    private static string InputsOf(Step step, Sources sources)
    {
        // Settings, names, order and contents of the inputs all go into the hash; a change in any
        // of them makes the step due. Its first 16 bytes are kept, as 32 hex digits.
        var text = new StringBuilder(step.Settings);
        foreach (var input in step.Inputs)
            text.Append('\n').Append(input).Append(' ').Append(sources.Hash(input));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())), 0, 16);
    }

    private bool HasOutputs(StepStamp done) => done.Outputs.All(o => File.Exists(Path.Combine(target, o)));

    /// <summary>The files written, or null after an error; then the last good ones stay.</summary>
    private string[]? Run(Step step, Sources sources, Problems problems)
    {
        // Each step collects problems of its own, so that an error in one does not make another,
        // running beside it, count as failed.
        var run = new StepRun(sources, target, new Problems());
        try
        {
            step.Run(run);
        }
        catch (SlipException slip)
        {
            run.Problems.Add(slip);
        }
        catch (Exception error)
        {
            // Any other exception becomes a problem too; if it left here, it would break off the
            // parallel loop and no manifest would be saved.
            run.Problems.Add(step.Name, 0, error.ToString());
        }
        problems.Take(run.Problems);
        return run.Problems.Any ? null : [.. run.Outputs.Distinct().Order(StringComparer.Ordinal)];
    }

    private void RemoveLeftOvers(Manifest before, Manifest after)
    {
        // Looks at the outputs of all steps together, so a file that has moved from one step to
        // another is kept.
        var wanted = after.Steps.Values.SelectMany(s => s.Outputs).ToHashSet();
        foreach (var output in before.Steps.Values.SelectMany(s => s.Outputs))
            if (!wanted.Contains(output))
                File.Delete(Path.Combine(target, output));
    }

    private bool Report(Problems problems, int steps, TimeSpan time)
    {
        // Missing lines are listed first and for information; the closing line and the result
        // follow problems.Any alone.
        var missing = problems.MissingLines().ToList();
        if (missing.Count > 0)
        {
            log.WriteLine($"Still missing, named by rows already ({missing.Count}):");
            foreach (var line in missing)
                log.WriteLine("  " + line);
        }
        foreach (var line in problems.Lines())
            log.WriteLine(line);
        log.WriteLine(
            problems.Any
                ? "The content has errors."
                : $"Content built: {steps} {(steps == 1 ? "step" : "steps")} in {time.TotalSeconds:0.0} s."
        );
        return !problems.Any;
    }
}
