/*
 * Serves a questionnaire over two web routes: one returns the questions with their possible
 * answers, the other checks and stores what was chosen. AddressFor puts a key made for the player
 * into the address, and both handlers go through Visitor, which compares that key with the stored
 * one before they do anything else. Both also split the questions with QuestionsFor, so an
 * answer's number is its position in the list that was shown.
 */
using System.Security.Cryptography;

namespace Holm.Server;

/// <summary>The survey as a page of the game's web view. Its address holds a key, so that nobody answers for another.</summary>
internal sealed class SurveyPage : Feature
{
    // Each is a question and its answers, with bars between them.
    private static readonly TextDefine[] s_questions = [Texts.Login.SurveyWalls, Texts.Login.SurveyJoy, Texts.Login.SurveyWish];

    public override void Route(Routes routes)
    {
        routes.Web("/survey", Show);
        routes.WebWithKey("/survey/answers", Take);
    }

    /// <summary>The client adds role, world and account to its end.</summary>
    public string AddressFor(Player player) => $"{World.Listeners.WebAddress}/survey?key={KeyOf(player)}&who=";

    /// <summary>
    /// Made on first use and then reused, so an address handed out earlier still matches after
    /// another call.
    /// </summary>
    private string KeyOf(Player player) => Store.Get<SurveyKey>(player.Id).Key ??= RandomNumberGenerator.GetHexString(32);

    private List<string[]> QuestionsFor(WebCall call) =>
        [.. s_questions.Select(question => Multilingual.In(Tables.Text(question), call.Language).Split('|'))];

    private Player Visitor(WebCall call)
    {
        // Only the part before the first semicolon is the id: "42;3;7" looks up player 42. Text
        // that is no number gives no player and is refused below.
        var player = ulong.TryParse(call["who"].Split(';')[0], out var id) ? Players.Find(id) : null;
        Refuse.Unless(player != null && Store.Find<SurveyKey>(id)?.Key == call["key"], Why.LoginExpired);
        return player;
    }

    private object Show(WebCall call)
    {
        var player = Visitor(call);
        return new
        {
            info = Tables.Text(Texts.Login.SurveyIntro),
            questions = QuestionsFor(call).Select(words => new { text = words[0], answers = words[1..] }).ToList(),
            action = $"{World.Listeners.WebAddress}/survey/answers?key={KeyOf(player)}&who={player.Id}",
        };
    }

    private object Take(WebCall call)
    {
        var player = Visitor(call);
        // Anything that is no number becomes -1, which the range check refuses, so bad input does
        // not throw here.
        var answers = call["answers"].Split(',').Select(answer => int.TryParse(answer, out var number) ? number : -1).ToList();
        // The count is compared first because Zip stops at the shorter list and would let missing
        // answers pass. "Q|A|B|C" splits into 4 parts, of which the first is the question, so 0 to
        // 2 are valid.
        Refuse.Unless(
            answers.Count == s_questions.Length
                && answers.Zip(QuestionsFor(call)).All(pair => pair.First >= 0 && pair.First < pair.Second.Length - 1)
        );
        Use<News>().FinishSurvey(player);
        player.State<SurveyAnswers>().Chosen = answers;
        return Tables.Text(Texts.Login.SurveyDone);
    }

    [Unsaved]
    private sealed class SurveyKey
    {
        public string? Key;
    }

    [Saved("SurveyPage.SurveyAnswers")]
    private sealed class SurveyAnswers
    {
        public List<int> Chosen = [];
    }
}
