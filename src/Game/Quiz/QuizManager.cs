/*
 * Runs the quiz as a chain of button clicks. IEBegin either asks for a level or resumes from the
 * state in QuizQuestionData; OnClickStart then draws a question, OnClickConfirm judges the answer,
 * and OnClickNext clears the panel and comes back to OnClickStart, until no number is left and the
 * end frame opens. Start, confirm and next share one place on the screen, so each handler hides
 * its own button before the next one shows. Progress, score and reward live in QuizQuestionData,
 * while this class keeps the numbers still to draw, the level and the current panel.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>Leads through the quiz: the level, three questions with their answers, and the closing message.</summary>
public sealed class QuizManager : Singleton<QuizManager>
{
    private const int Host = 31;

    /// <summary>
    /// Question numbers not drawn yet, from 1 up; each is taken out as it is drawn, so none comes
    /// twice.
    /// </summary>
    private readonly List<int> quest_list = [.. Enumerable.Range(1, QuizQuestionData.Questions)];
    private readonly LoadedFigure host;
    private readonly QuestionFrame frame;
    /// <summary>
    /// Borrows the answer panel for the level: right is 0 because no choice is the right one, and
    /// only UserChoiceAnswer is read, from 1 to 3.
    /// </summary>
    private readonly ChoicePanel SelectLevel;
    private readonly Node answers;
    private readonly ResultMark result;
    private readonly EndFrame EndFrame;
    private readonly GameButton StartButton;
    private readonly GameButton confirmButton;
    private readonly GameButton NextButton;

    private AnswerPanel? panel;
    private int userselectlevel;

    public QuizManager()
    {
        Fill();

        Children =
        [
            host = new LoadedFigure { Anchor = Corner.Bottom, Position = new(0, 634), Scale = new(0.68f) },
            frame = new QuestionFrame(),
            SelectLevel = new ChoicePanel(["かんたん", "ふつう", "むずかしい"], right: 0) { IsActive = false },
            answers = new Node { Name = "answers", FillsParent = true },
            result = new ResultMark { Anchor = Corner.Bottom, Position = new(226, 790) },
            EndFrame = new EndFrame { IsActive = false },
            StartButton = MainButton("はじめる", ButtonTone.Red, OnClickStart),
            confirmButton = MainButton("こたえる", ButtonTone.Red, OnClickConfirm),
            NextButton = MainButton("つぎへ", ButtonTone.Jade, OnClickNext),
        ];

        SelectLevel.Changed = () => OnClickLevel(SelectLevel.UserChoiceAnswer);
    }

    /// <summary>Begins the quiz, or goes on where the player has left it.</summary>
    public IEnumerator IEBegin()
    {
        yield return host.Show(Host, 1);

        userselectlevel = QuizQuestionData.questlevel;
        quest_list.RemoveAll(QuizQuestionData.quest_ids.Contains);

        if (QuizQuestionData.startflag)
        {
            // A question that was already open is shown again, without drawing another.
            ShowQuestion();
        }
        else if (QuizQuestionData.questnumber > 0)
        {
            // With questions already behind the player, the level choice is skipped; if no number
            // is left to draw, this leads straight to the end frame.
            OnClickStart();
        }
        else
        {
            SelectLevel.IsActive = true;
            frame.Show($"ぜんぶで {QuizQuestionData.Questions}問", "からくり座", "クイズの 幕が 上がるぞ！\nむずかしさを えらんでくれ。");
        }
    }

    private static GameButton MainButton(string text, ButtonTone tone, Action clicked)
        => new(text, tone, clicked) { Anchor = Corner.Bottom, Position = new(0, 92), Size = new(380, 116), IsActive = false };

    private void OnClickLevel(int level)
    {
        userselectlevel = level;
        StartButton.IsActive = true;
    }

    private void OnClickStart()
    {
        SelectLevel.IsActive = StartButton.IsActive = false;

        while (quest_list.Count > 0)
        {
            var id = quest_list[World!.Random.Next(quest_list.Count)];
            quest_list.Remove(id);

            // A number that SetQuestion refuses is already off the list, so the loop moves on to
            // another and is bound to end.
            if (QuizQuestionData.SetQuestion(id, userselectlevel))
            {
                SoundManager.PlaySe(SE_PACK01.Cue.ADV_HATENA);
                ShowQuestion();
                return;
            }
        }

        OpenEndFrame();
    }

    private void ShowQuestion()
    {
        var question = QuizQuestionData.Question!;

        var category = question.category switch
        {
            1 => "物語",
            2 => "日本の地獄",
            3 => "海外の地獄",
            _ => null,
        };

        frame.Show($"{QuizQuestionData.questnumber}/{QuizQuestionData.Questions}問目", category, question.questionText);
        host.Figure?.Play("feel_aim", fade: 0.1f);
        panel = answers.Add(AnswerPanel.For(question));
        // Runs on each change, so undoing part of a sorted answer takes the confirm button away
        // again.
        panel.Changed = () => confirmButton.IsActive = panel.IsComplete;
    }

    private void OnClickConfirm()
    {
        var isRight = panel!.Judge();

        if (isRight)
            QuizQuestionData.AddCorrectCount();

        QuizQuestionData.QuestionEnd();
        panel.IsTouchable = confirmButton.IsActive = false;
        host.Figure?.Play(isRight ? "04_clear_common" : "06_gameover_common", fade: 0.1f);

        // It comes in the same place, so a double tap must not reach it.
        result.Show(isRight).Then(() => NextButton.IsActive = true);
    }

    private void OnClickNext()
    {
        NextButton.IsActive = result.IsActive = false;
        // The old panel has to go first, since ShowQuestion adds the next one to the same node.
        answers.DestroyChildren();
        OnClickStart();
    }

    private void OpenEndFrame()
    {
        var right = QuizQuestionData.correct_count;

        // With the reward already fetched, the score is shown without figure or sound, and
        // GetReward isn't called again.
        if (QuizQuestionData.get_reward)
        {
            EndFrame.Show("今日のクイズもう終了しました！", right);
        }
        else
        {
            EndFrame.Show(right < 1 ? "次もかんばってください！" : $"{right}問正解！おめてどう！", right);
            host.Figure?.Play(right < 1 ? "feel_cry" : "05_clear_chara", fade: 0.1f);
            SoundManager.PlaySe(right < 1 ? SE_PACK01.Cue.ADV_HATENA : SE_PACK01.Cue.ADV_JAAN);
            QuizQuestionData.GetReward();
        }

        frame.Show("おしまい", "からくり座", "これにて 幕！\nまたの おこしを 待っているぞ。");
    }
}
