namespace Holm.Game;

/// <summary>The mode that the game logic runs in.</summary>
public static class GameRuntime
{
    private static bool m_isSkillEditor;

    public static bool IsSkillEditor
    {
        get => m_isSkillEditor;
        set => m_isSkillEditor = value && ZavPlatform.IsEditorPlatform;
    }
}
